#pragma once

struct Vector3;

/// A point or direction in the plane of the game; y points up.
struct Vector2 {
    float x = 0;
    float y = 0;

    constexpr Vector2() = default;
    constexpr Vector2(float x, float y) : x(x), y(y) {}
    /// Drops the depth. Implicit, since most rules of the game look at the plane only.
    constexpr Vector2(const Vector3& v);

    constexpr Vector2& operator+=(Vector2 v) {
        x += v.x;
        y += v.y;
        return *this;
    }
    constexpr Vector2& operator-=(Vector2 v) {
        x -= v.x;
        y -= v.y;
        return *this;
    }
    constexpr Vector2& operator*=(float f) {
        x *= f;
        y *= f;
        return *this;
    }

    constexpr float SquaredLength() const { return x * x + y * y; }
    float Length() const;
    /// Length 1, or zero for anything shorter than 1e-5.
    Vector2 Normalized() const;
};

constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
constexpr Vector2 operator-(Vector2 v) { return {-v.x, -v.y}; }
constexpr Vector2 operator*(Vector2 v, float f) { return {v.x * f, v.y * f}; }
constexpr Vector2 operator*(float f, Vector2 v) { return v * f; }
constexpr Vector2 operator/(Vector2 v, float f) { return {v.x / f, v.y / f}; }
/// Equal when closer than a squared distance of 1e-10.
constexpr bool operator==(Vector2 a, Vector2 b) { return (a - b).SquaredLength() < 1e-10f; }

constexpr float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
float Distance(Vector2 a, Vector2 b);
/// Unsigned, in degrees, 0 when either is zero.
float AngleBetween(Vector2 a, Vector2 b);
/// From `from` to `to` in degrees, -180 to 180, counter-clockwise positive.
float SignedAngle(Vector2 from, Vector2 to);
Vector2 Rotated(Vector2 v, float degrees);

#include "engine/maths/Vector3.h"
