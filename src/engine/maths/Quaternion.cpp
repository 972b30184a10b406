/*
 * Makes rotations from angles, axes or directions, reads them back as angles, and combines and
 * blends them. Rotating, comparing and blending expect quaternions of length 1. As q and -q are
 * the same rotation, comparisons ignore the sign of the dot product, and blending uses it to pick
 * the shorter way. Rotations about z alone keep x and y at exactly 0, which Angles and
 * Matrix::FromPose test for.
 */
#include "engine/maths/Quaternion.h"

#include <algorithm>
#include <cmath>

#include "engine/maths/Constants.h"

namespace {

float Dot4(const Quaternion& a, const Quaternion& b) { return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w; }

float FullCircle(float degrees) {
    // The remainder keeps its sign, so -90 stays -90 here and becomes 270 below.
    degrees = std::fmod(degrees, 360.0f);
    if (degrees < 0) degrees += 360;
    // Rounding must not turn "no rotation" into a whole one.
    return degrees > 359.9999f ? 0 : degrees;
}
}

Quaternion Quaternion::AboutZ(float degrees) {
    // A quaternion holds the sine and cosine of half the angle: 90 degrees gives z and w of about
    // 0.7071.
    const float half = degrees / DegreesPerRadian / 2;
    return {0, 0, std::sin(half), std::cos(half)};
}

Quaternion Quaternion::AboutAxis(const Vector3& axis, float degrees) {
    const Vector3 v = axis.Normalized() * std::sin(degrees / DegreesPerRadian / 2);
    return {v.x, v.y, v.z, std::cos(degrees / DegreesPerRadian / 2)};
}

Quaternion Quaternion::FromAngles(const Vector3& degrees) {
    if (degrees.x == 0 && degrees.y == 0) return AboutZ(degrees.z);
    // The rightmost factor acts first, so the order here is what Angles has to undo.
    return AboutAxis({0, 1, 0}, degrees.y) * AboutAxis({1, 0, 0}, degrees.x) * AboutZ(degrees.z);
}

Quaternion Quaternion::Looking(const Vector3& forward, const Vector3& up) {
    const Vector3 f = forward.Normalized();
    if (f == Vector3()) return {};
    Vector3 r = Cross(up, f).Normalized();
    // With `up` along `forward` there is no sideways direction. Another axis helps out: y, or x
    // when `forward` is itself close to y.
    if (r == Vector3()) r = Cross(std::abs(f.y) < 0.9f ? Vector3(0, 1, 0) : Vector3(1, 0, 0), f).Normalized();
    const Vector3 u = Cross(f, r);

    // The sum is 4w² - 1, so above 0 w is more than a half. Otherwise the largest of x, y and z is
    // at least a half. Each branch takes the root for such a large part, so `s` is never below 2
    // and the divisions stay exact enough.
    const float trace = r.x + u.y + f.z;
    if (trace > 0) {
        const float s = std::sqrt(trace + 1) * 2;
        return {(u.z - f.y) / s, (f.x - r.z) / s, (r.y - u.x) / s, s / 4};
    }
    if (r.x > u.y && r.x > f.z) {
        const float s = std::sqrt(1 + r.x - u.y - f.z) * 2;
        return {s / 4, (r.y + u.x) / s, (f.x + r.z) / s, (u.z - f.y) / s};
    }
    if (u.y > f.z) {
        const float s = std::sqrt(1 + u.y - r.x - f.z) * 2;
        return {(r.y + u.x) / s, s / 4, (u.z + f.y) / s, (f.x - r.z) / s};
    }
    const float s = std::sqrt(1 + f.z - r.x - u.y) * 2;
    return {(f.x + r.z) / s, (u.z + f.y) / s, s / 4, (r.y - u.x) / s};
}

Vector3 Quaternion::Angles() const {
    if (x == 0 && y == 0) return {0, 0, FullCircle(2 * std::atan2(z, w) * DegreesPerRadian)};
    // Rounding can carry the sine just past 1, where asin would give NaN.
    const float sinX = std::clamp(2 * (w * x - y * z), -1.0f, 1.0f);
    if (std::abs(sinX) > 0.99999f) {
        // Looking straight up or down, turns about y and z are the same: all of it counts as y.
        return {FullCircle(std::asin(sinX) * DegreesPerRadian), FullCircle(std::atan2(-2 * (x * z - w * y), 1 - 2 * (y * y + z * z)) * DegreesPerRadian), 0};
    }
    // asin covers only -90 to 90, so other angles may come back than went in: (100, 0, 0) reads as
    // (80, 180, 180), which is the same rotation.
    return {FullCircle(std::asin(sinX) * DegreesPerRadian), FullCircle(std::atan2(2 * (x * z + w * y), 1 - 2 * (x * x + y * y)) * DegreesPerRadian),
            FullCircle(std::atan2(2 * (x * y + w * z), 1 - 2 * (x * x + z * z)) * DegreesPerRadian)};
}

Quaternion Quaternion::Normalized() const {
    const float length = std::sqrt(Dot4(*this, *this));
    // A length of 0 gives no rotation instead of a division by 0.
    return length > 0 ? Quaternion{x / length, y / length, z / length, w / length} : Quaternion();
}

Quaternion operator*(const Quaternion& a, const Quaternion& b) {
    return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y - a.x * b.z + a.y * b.w + a.z * b.x, a.w * b.z + a.x * b.y - a.y * b.x + a.z * b.w,
            a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

// Gives the same as q * v * inverse of q for length 1, with two cross products only. Other lengths
// would distort the vector.
Vector3 operator*(const Quaternion& q, const Vector3& v) {
    const Vector3 axis{q.x, q.y, q.z};
    const Vector3 t = Cross(axis, v) * 2;
    return v + t * q.w + Cross(axis, t);
}

bool operator==(const Quaternion& a, const Quaternion& b) { return std::abs(Dot4(a, b)) > 0.999999f; }

// Ignoring the sign keeps the angle within 0 to 180; the limit of 1 keeps rounding from making
// acos NaN.
float AngleBetween(const Quaternion& a, const Quaternion& b) { return 2 * std::acos(std::min(std::abs(Dot4(a, b)), 1.0f)) * DegreesPerRadian; }

Quaternion SphericalBlend(const Quaternion& from, const Quaternion& to, float amount) {
    amount = std::clamp(amount, 0.0f, 1.0f);
    float cosine = Dot4(from, to);
    // A negative cosine means that -to is nearer, so the target's share is negated further down.
    const float side = cosine < 0 ? -1.0f : 1.0f;
    cosine *= side;
    float a = 1 - amount, b = amount;
    // Closer than this, about 3.6 degrees, the sine nears 0 and plain shares do. Normalizing at
    // the end mends the length they lose.
    if (cosine < 0.9995f) {
        const float angle = std::acos(cosine), sine = std::sin(angle);
        a = std::sin(a * angle) / sine;
        b = std::sin(b * angle) / sine;
    }
    b *= side;
    return Quaternion{from.x * a + to.x * b, from.y * a + to.y * b, from.z * a + to.z * b, from.w * a + to.w * b}.Normalized();
}

Quaternion TurnTowards(const Quaternion& from, const Quaternion& to, float mostDegrees) {
    const float angle = AngleBetween(from, to);
    // For 90 degrees with at most 30, a third of the way is blended. Equal rotations return early,
    // before a division by 0.
    return angle <= mostDegrees ? to : SphericalBlend(from, to, mostDegrees / angle);
}
