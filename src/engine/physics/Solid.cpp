/*
 * Finds the point of a box or ball that is closest to a given one, measured in the scene with the
 * object's size applied.
 */
#include "engine/physics/Solid.h"

#include "engine/data/Register.h"
#include "engine/maths/Box.h"

Vector3 Solid::ClosestPoint(const Vector3& point) const {
    const Vector3 scale = object->WorldScale(), way = point - Position();
    const Vector3 half(std::abs(scale.x * size.x) / 2, std::abs(scale.y * size.y) / 2, std::abs(scale.z * size.z) / 2);
    if (form == Form::Ball) {
        // It stays round when its object is stretched.
        const float radius = std::max({half.x, half.y, half.z});
        // The center itself counts as inside, so a way without length is never normalized.
        return way.Length() <= radius ? point : Position() + way.Normalized() * radius;
    }
    const Quaternion rotation = object->Rotation();
    // Turned but not scaled, since `half` already has the object's size.
    const Vector3 own = rotation.Inverse() * way;
    const Box box{{}, half};
    return box.Contains(own) ? point : Position() + rotation * box.ClosestPoint(own);
}

REGISTER_COMPONENT(Solid, FIELDS(form, size))
