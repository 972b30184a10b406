/*
 * Builds, inverts and chains transforms held as three axis vectors and an origin. In a product the
 * right one acts first, so a parent's matrix goes on the left of its child's.
 */
#include "engine/maths/Matrix.h"

Matrix Matrix::FromPose(const Vector3& position, const Quaternion& q, const Vector3& scale) {
    // A turn about z alone needs no general rotation. For a quaternion of length 1 these are the
    // cosine and sine of the full angle: z = w = 0.7071 gives c = 0 and s = 1.
    if (q.x == 0 && q.y == 0) {
        const float c = 1 - 2 * q.z * q.z, s = 2 * q.z * q.w;
        return {Vector3(c, s) * scale.x, Vector3(-s, c) * scale.y, {0, 0, scale.z}, position};
    }
    return {q * Vector3(scale.x, 0), q * Vector3(0, scale.y), q * Vector3(0, 0, scale.z), position};
}

Matrix Matrix::Inverse() const {
    // Divided by the volume, these are the rows of the inverse. The struct holds columns, so they
    // are stored transposed.
    const Vector3 a = Cross(up, forward), b = Cross(forward, right), c = Cross(right, up);
    const float volume = Dot(right, a);
    Matrix m;
    if (volume != 0) {
        m.right = Vector3(a.x, b.x, c.x) / volume;
        m.up = Vector3(a.y, b.y, c.y) / volume;
        m.forward = Vector3(a.z, b.z, c.z) / volume;
    } else {
        // Flattened along some axis: undo the others.
        const auto row = [](const Vector3& v) { return v.SquaredLength() > 0 ? v / v.SquaredLength() : Vector3(); };
        // Axes at right angles are each undone alone: (2, 0, 0) gives 0.5 along x, and a zero axis
        // stays zero instead of dividing by 0.
        const Vector3 r = row(right), u = row(up), f = row(forward);
        m.right = {r.x, u.x, f.x};
        m.up = {r.y, u.y, f.y};
        m.forward = {r.z, u.z, f.z};
    }
    // Uses the new axes, so it has to come after them.
    m.origin = -m.Direction(origin);
    return m;
}

Matrix operator*(const Matrix& a, const Matrix& b) { return {a.Direction(b.right), a.Direction(b.up), a.Direction(b.forward), a.Point(b.origin)}; }
