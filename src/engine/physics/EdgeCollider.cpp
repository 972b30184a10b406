#include "engine/physics/EdgeCollider.h"

#include <numeric>

#include "engine/data/Register.h"
#include "engine/physics/Shape.h"

void EdgeCollider::Cover(Shape& shape, const Matrix& pose) const {
    for (size_t i = 1; i < points.size(); ++i) shape.AddLine(pose, offset + points[i - 1], offset + points[i]);
}

uint64_t EdgeCollider::FormNumber() const { return std::accumulate(points.begin(), points.end(), Mix(0, offset), Mix); }

REGISTER_COMPONENT(EdgeCollider, FIELDS(points))
