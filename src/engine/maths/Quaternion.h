#pragma once

#include "engine/maths/Vector3.h"

/// A rotation in space. Flat things turn about z only: `Quaternion::AboutZ(degrees)`.
struct Quaternion {
    float x = 0;
    float y = 0;
    float z = 0;
    float w = 1;

    static Quaternion AboutZ(float degrees);
    static Quaternion AboutAxis(const Vector3& axis, float degrees);
    /// Angles in degrees, applied about z, then x, then y.
    static Quaternion FromAngles(const Vector3& degrees);
    /// Looks along `forward` with the head towards `up`; a zero direction gives no rotation.
    static Quaternion Looking(const Vector3& forward, const Vector3& up = {0, 1, 0});

    /// The angles of FromAngles, each from 0 to 360.
    Vector3 Angles() const;
    Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Quaternion Normalized() const;
};

Quaternion operator*(const Quaternion& a, const Quaternion& b);
Vector3 operator*(const Quaternion& rotation, const Vector3& v);
/// Equal as rotations, so q and -q are the same.
bool operator==(const Quaternion& a, const Quaternion& b);

float AngleBetween(const Quaternion& a, const Quaternion& b);
Quaternion SphericalBlend(const Quaternion& from, const Quaternion& to, float amount);
Quaternion TurnTowards(const Quaternion& from, const Quaternion& to, float mostDegrees);
