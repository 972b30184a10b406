#include "engine/physics/CircleCollider.h"

#include "engine/data/Register.h"
#include "engine/physics/Shape.h"

void CircleCollider::Cover(Shape& shape, const Matrix& pose) const { shape.AddCircle(pose, offset, radius); }

uint64_t CircleCollider::FormNumber() const { return Mix(Mix(0, offset), {radius, 0}); }

REGISTER_COMPONENT(CircleCollider, FIELDS(radius))
