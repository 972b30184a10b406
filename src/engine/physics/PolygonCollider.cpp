#include "engine/physics/PolygonCollider.h"

#include <numeric>

#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/physics/Shape.h"

void PolygonCollider::Cover(Shape& shape, const Matrix& pose) const {
    if (const uint64_t form = FormNumber(); form != partsForm) {
        partsForm = form;
        std::vector<Vector2> outline = points;
        for (Vector2& point : outline) point += offset;
        bool isWhole = true;
        parts = ConvexParts(std::move(outline), isWhole);
        if (!isWhole) Log::Warning(Describe() + " has an outline that crosses itself; a part of it is missing.");
    }
    for (const std::vector<Vector2>& part : parts) shape.AddConvex(pose, part.data(), part.size());
}

uint64_t PolygonCollider::FormNumber() const { return std::accumulate(points.begin(), points.end(), Mix(1, offset), Mix); }

REGISTER_COMPONENT(PolygonCollider, FIELDS(points))
