#include "engine/maths/Vector3.h"

#include <algorithm>
#include <cmath>

#include "engine/maths/Constants.h"
#include "engine/maths/Quaternion.h"

float Vector3::Length() const { return std::sqrt(SquaredLength()); }

Vector3 Vector3::Normalized() const {
    const float length = Length();
    return length > ShortestDirection ? *this / length : Vector3();
}

float Distance(const Vector3& a, const Vector3& b) { return (a - b).Length(); }

float AngleBetween(const Vector3& a, const Vector3& b) { return std::atan2(Cross(a, b).Length(), Dot(a, b)) * DegreesPerRadian; }

Vector3 SphericalBlend(const Vector3& from, const Vector3& to, float amount) {
    amount = std::clamp(amount, 0.0f, 1.0f);
    const float fromLength = from.Length(), toLength = to.Length();
    if (fromLength <= ShortestDirection || toLength <= ShortestDirection) return from + (to - from) * amount;

    const float angle = AngleBetween(from, to);
    Vector3 axis = Cross(from, to).Normalized();
    if (axis == Vector3()) {
        if (angle < 90) return from + (to - from) * amount;
        // Opposite directions have no turning plane of their own: stay in the game's if possible.
        axis = Cross(from, {0, 0, 1}).Length() > ShortestDirection ? Vector3(0, 0, 1) : Vector3(0, 1, 0);
    }
    const Vector3 direction = Quaternion::AboutAxis(axis, angle * amount) * (from / fromLength);
    return direction * (fromLength + (toLength - fromLength) * amount);
}
