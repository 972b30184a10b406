#pragma once

#include "engine/maths/Quaternion.h"

/// Where something stands in space: three axes and an origin.
struct Matrix {
    Vector3 right{1, 0, 0};
    Vector3 up{0, 1, 0};
    Vector3 forward{0, 0, 1};
    Vector3 origin;

    static Matrix FromPose(const Vector3& position, const Quaternion& rotation, const Vector3& scale);

    constexpr Vector3 Direction(const Vector3& v) const { return right * v.x + up * v.y + forward * v.z; }
    constexpr Vector3 Point(const Vector3& v) const { return Direction(v) + origin; }
    /// Undoes this one; an axis of length 0 stays 0.
    Matrix Inverse() const;
};

Matrix operator*(const Matrix& a, const Matrix& b);
