#include "engine/maths/Vector2.h"

#include <cmath>

#include "engine/maths/Constants.h"

float Vector2::Length() const { return std::sqrt(SquaredLength()); }

Vector2 Vector2::Normalized() const {
    const float length = Length();
    return length > ShortestDirection ? *this / length : Vector2();
}

float Distance(Vector2 a, Vector2 b) { return (a - b).Length(); }

float AngleBetween(Vector2 a, Vector2 b) { return std::abs(SignedAngle(a, b)); }

float SignedAngle(Vector2 from, Vector2 to) { return std::atan2(from.x * to.y - from.y * to.x, Dot(from, to)) * DegreesPerRadian; }

Vector2 Rotated(Vector2 v, float degrees) {
    const float s = std::sin(degrees / DegreesPerRadian), c = std::cos(degrees / DegreesPerRadian);
    return {v.x * c - v.y * s, v.x * s + v.y * c};
}
