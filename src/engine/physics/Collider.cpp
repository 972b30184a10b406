#include "engine/physics/Collider.h"

#include <bit>

#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "engine/physics/Shape.h"
#include "engine/physics/Space.h"

REGISTER_COMPONENT(Collider, FIELDS(isTrigger, offset))

Ref<Body> Collider::GetBody() const { return object->GetAbove<Body>(); }

Shape Collider::ShapeNow() const {
    Shape shape;
    Cover(shape, object->World());
    return shape;
}

Box Collider::Bounds() const {
    // Deep enough for anything, yet such boxes can still be added up.
    constexpr float UnlimitedDepth = 1e9f;
    const Vector3 position = Position();
    Vector2 lowest, highest;
    if (!ShapeNow().FindBounds(lowest, highest)) return {position, {0, 0, UnlimitedDepth}};
    return {Vector3((lowest + highest) / 2, position.z), Vector3((highest - lowest) / 2, UnlimitedDepth)};
}

bool Collider::Contains(Vector2 point) const { return ShapeNow().Overlaps(Shape::Circle(point, 0)); }
Vector2 Collider::ClosestPoint(Vector2 point) const { return ShapeNow().ClosestPoint(point); }
bool Collider::Overlaps(Ref<Collider> other) const { return other && ShapeNow().Overlaps(other->ShapeNow()); }

uint64_t Collider::Mix(uint64_t number, Vector2 value) {
    // Adding 0 makes -0 and 0 the same.
    const uint64_t bits = uint64_t{std::bit_cast<uint32_t>(value.x + 0.0f)} << 32 | std::bit_cast<uint32_t>(value.y + 0.0f);
    number = (number ^ bits) * 0x9E3779B97F4A7C15u;
    return number ^ number >> 32;
}

void Collider::Enabled() { Space::Add(*this); }
void Collider::Disabled() { Space::Remove(*this); }
void Collider::Destroyed() { Space::Forget(*this); }
