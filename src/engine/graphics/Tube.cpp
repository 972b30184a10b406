/*
 * Draws a round line through points of the scene, as rings of corners joined by triangles. Draw
 * walks the way in even steps, asks PointAt for the middle and the direction of each ring, and
 * carries one side vector from ring to ring. PointAt counts on Draw having checked that there are
 * two points. Bounds estimates the space from the points and the greatest thickness.
 */
#include "engine/graphics/Tube.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/data/Register.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Shading.h"

Box Tube::Bounds() const {
    if (points.empty()) return {object->Position(), {}};
    Box box{points[0], {}};
    for (const Vector3& point : points) box.Include(point);
    float widest = 0;
    for (const Curve::Key& key : thickness.Keys()) widest = std::max(widest, key.value);
    // Bends swing out a little beyond the points.
    box.extents = box.extents * 1.2f + Vector3(widest, widest, widest);
    return box;
}

/// On a smooth way through all points; a whole number is the point of that place.
Vector3 Tube::PointAt(float place) const {
    const int last = static_cast<int>(points.size()) - 1;
    // Beyond either end the index stays on the outermost piece and t leaves the range from 0 to 1,
    // so the curve goes on a little and the end rings get a direction too.
    const int index = std::clamp(static_cast<int>(place), 0, last - 1);
    const auto point = [&](int i) { return points[static_cast<size_t>(std::clamp(i, 0, last))]; };
    const Vector3 before = point(index - 1), from = point(index), to = point(index + 1), after = point(index + 2);
    const float t = place - static_cast<float>(index);
    return (from * 2 + (to - before) * t + (before * 2 - from * 5 + to * 4 - after) * (t * t) + (from * 3 - before - to * 3 + after) * (t * t * t)) / 2;
}

void Tube::Draw(Painter& painter) const {
    if (points.size() < 2 || pieces < 1 || sides < 3) return;
    const int rings = static_cast<int>(points.size() - 1) * pieces + 1;
    const auto round = static_cast<uint32_t>(sides);
    Shading shading(painter);
    shading.color = color;
    std::vector<uint32_t> triangles;
    Vector3 side;
    for (int i = 0; i < rings; ++i) {
        const float place = static_cast<float>(i) / static_cast<float>(pieces), step = 0.5f / static_cast<float>(pieces);
        const Vector3 center = PointAt(place), way = (PointAt(place + step) - PointAt(place - step)).Normalized();
        // Carried on from ring to ring, so that the tube doesn't twist.
        side = (side - way * Dot(side, way)).Normalized();
        // The first ring has no side to carry on. It is made across the z axis, or across x where
        // the way nearly follows z and the product would be close to zero.
        if (side == Vector3()) side = Cross(way, std::abs(way.z) < 0.9f ? Vector3(0, 0, 1) : Vector3(1, 0, 0)).Normalized();
        const Vector3 other = Cross(way, side);
        const float radius = thickness.At(static_cast<float>(i) / static_cast<float>(rings - 1));
        for (uint32_t j = 0; j < round; ++j) {
            const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(j) / static_cast<float>(round);
            const Vector3 normal = side * std::cos(angle) + other * std::sin(angle);
            shading.Add(center + normal * radius, normal);
            if (i == 0) continue;
            // The remainder closes the ring: with 8 sides, corner 7 of ring 1 is number 15 and the
            // next one is 8.
            const uint32_t here = static_cast<uint32_t>(i) * round, corner = here + j, next = here + (j + 1) % round;
            triangles.insert(triangles.end(), {corner - round, next - round, corner, corner, next - round, next});
        }
    }
    shading.Draw(MaterialOf(0), triangles);
}

REGISTER_COMPONENT(Tube, FIELDS(points, thickness, pieces, sides))
