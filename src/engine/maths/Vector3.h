#pragma once

#include "engine/maths/Vector2.h"

/// A point or direction with depth. Larger z lies deeper, away from the camera.
struct Vector3 {
    float x = 0;
    float y = 0;
    float z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr explicit Vector3(Vector2 v, float z = 0) : x(v.x), y(v.y), z(z) {}

    constexpr Vector3& operator+=(const Vector3& v) {
        x += v.x;
        y += v.y;
        z += v.z;
        return *this;
    }
    constexpr Vector3& operator-=(const Vector3& v) {
        x -= v.x;
        y -= v.y;
        z -= v.z;
        return *this;
    }
    constexpr Vector3& operator*=(float f) {
        x *= f;
        y *= f;
        z *= f;
        return *this;
    }

    constexpr float SquaredLength() const { return x * x + y * y + z * z; }
    float Length() const;
    /// Length 1, or zero for anything shorter than 1e-5.
    Vector3 Normalized() const;
};

constexpr Vector2::Vector2(const Vector3& v) : x(v.x), y(v.y) {}

constexpr Vector3 operator+(const Vector3& a, const Vector3& b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
constexpr Vector3 operator-(const Vector3& a, const Vector3& b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
constexpr Vector3 operator-(const Vector3& v) { return {-v.x, -v.y, -v.z}; }
constexpr Vector3 operator*(const Vector3& v, float f) { return {v.x * f, v.y * f, v.z * f}; }
constexpr Vector3 operator*(float f, const Vector3& v) { return v * f; }
constexpr Vector3 operator/(const Vector3& v, float f) { return {v.x / f, v.y / f, v.z / f}; }
/// Equal when closer than a squared distance of 1e-10.
constexpr bool operator==(const Vector3& a, const Vector3& b) { return (a - b).SquaredLength() < 1e-10f; }

constexpr float Dot(const Vector3& a, const Vector3& b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
constexpr Vector3 Cross(const Vector3& a, const Vector3& b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }
float Distance(const Vector3& a, const Vector3& b);
float AngleBetween(const Vector3& a, const Vector3& b);
/// Turns from one direction to the other at an even rate; stays finite for zero and parallel ones.
Vector3 SphericalBlend(const Vector3& from, const Vector3& to, float amount);
