/*
 * Answers what lies in, overlaps, is nearest to or is hit by a box that keeps in line with the
 * axes, so that each axis can be tested by itself. Touching borders count as inside and as
 * overlapping. The box stores only its centre and half its size, so the Include methods work out
 * the corners, widen them and build the box anew.
 */
#include "engine/maths/Box.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {
/// Nothing real is that deep.
constexpr float UnlimitedDepth = 1e8f;
}

Box Box::FromCorners(const Vector3& lowest, const Vector3& highest) { return {(lowest + highest) / 2, (highest - lowest) / 2}; }

// A corner is the centre plus or minus both vectors, so the farthest reach along an axis is the
// sum of their absolute parts: right (2, 1, 0) and up (-1, 2, 0) give extents (3, 3, 0).
Box Box::Around(const Vector3& center, const Vector3& right, const Vector3& up) {
    return {center, {std::abs(right.x) + std::abs(up.x), std::abs(right.y) + std::abs(up.y), std::abs(right.z) + std::abs(up.z)}};
}

bool Box::Contains(const Vector3& p) const {
    const Vector3 d = p - center;
    return std::abs(d.x) <= extents.x && std::abs(d.y) <= extents.y && std::abs(d.z) <= extents.z;
}

bool Box::Intersects(const Box& other) const {
    const Vector3 d = other.center - center, reach = extents + other.extents;
    return std::abs(d.x) <= reach.x && std::abs(d.y) <= reach.y && std::abs(d.z) <= reach.z;
}

Vector3 Box::ClosestPoint(const Vector3& p) const {
    // Inside, the point itself is the answer, to the last bit.
    if (Contains(p)) return p;
    const Vector3 low = Lowest(), high = Highest();
    const auto hold = [](float v, float a, float b) { return std::max(a, std::min(v, b)); };
    return {hold(p.x, low.x, high.x), hold(p.y, low.y, high.y), hold(p.z, low.z, high.z)};
}

// Cuts the ray with the box's pair of planes on each axis and keeps the stretch that lies between
// all of them. `distance` is written only on a hit.
bool Box::HitBy(const Vector3& origin, const Vector3& direction, float& distance) const {
    const Vector3 reach(extents.x, extents.y, extents.z < UnlimitedDepth ? extents.z : 0);
    const Vector3 low = center - reach, high = center + reach, ray = direction.Normalized();
    // Starting at 0 drops boxes behind the origin and gives 0 from inside.
    float enter = 0, leave = std::numeric_limits<float>::infinity();
    const auto cut = [&](float from, float step, float a, float b) {
        // A ray along the planes never crosses them, and dividing by 0 could give NaN; it only has
        // to start between them.
        if (step == 0) return from >= a && from <= b;
        const float first = (a - from) / step, second = (b - from) / step;
        // From 0 with step 1, planes at 2 and 4 give enter 2 and leave 4. With a negative step the
        // farther plane comes first, hence min and max.
        enter = std::max(enter, std::min(first, second));
        leave = std::min(leave, std::max(first, second));
        return enter <= leave;
    };
    if (ray == Vector3() || !cut(origin.x, ray.x, low.x, high.x) || !cut(origin.y, ray.y, low.y, high.y) || !cut(origin.z, ray.z, low.z, high.z)) {
        return false;
    }
    distance = enter;
    return true;
}

void Box::Include(const Vector3& p) {
    const Vector3 low = Lowest(), high = Highest();
    *this =
        FromCorners({std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)}, {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)});
}

void Box::Include(const Box& other) {
    // Two opposite corners are enough, as the other six share their coordinates.
    Include(other.Lowest());
    Include(other.Highest());
}
