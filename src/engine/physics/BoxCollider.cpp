#include "engine/physics/BoxCollider.h"

#include "engine/data/Register.h"
#include "engine/physics/Shape.h"

void BoxCollider::Cover(Shape& shape, const Matrix& pose) const {
    const Vector2 half = size / 2;
    const Vector2 corners[]{offset - half, {offset.x + half.x, offset.y - half.y}, offset + half, {offset.x - half.x, offset.y + half.y}};
    shape.AddConvex(pose, corners, 4);
}

uint64_t BoxCollider::FormNumber() const { return Mix(Mix(0, offset), size); }

REGISTER_COMPONENT(BoxCollider, FIELDS(size))
