/*
 * Turns places of the scene into places of the picture and back, and tells which boxes may be
 * seen. One rule runs through it: an orthographic view has the same size at every distance, a
 * perspective one grows with the distance in front of the camera. ClipMatrix holds the same rule,
 * but leaves the division to the graphics card.
 */
#include "engine/graphics/View.h"

#include <cmath>

View View::Flat(float width, float height) {
    View view;
    view.reach = {width / 2, height / 2};
    view.nearPlane = -1;
    // With the middle at half the size, the scene's 0, 0 falls on the lower left corner, which is
    // -1, -1 in the picture.
    view.pose.origin = {width / 2, height / 2};
    return view;
}

Vector3 View::ToPicture(const Vector3& point) const {
    const Vector3 way = point - pose.origin;
    const float distance = Dot(way, pose.forward);
    // In perspective a distance of 0 would divide by 0, and behind the camera it is negative and
    // mirrors the picture.
    const Vector2 size = isOrthographic ? reach : reach * distance;
    return {Dot(way, pose.right) / size.x, Dot(way, pose.up) / size.y, distance};
}

Vector3 View::FromPicture(const Vector3& point) const {
    const Vector2 size = isOrthographic ? reach : reach * point.z;
    return pose.Point({point.x * size.x, point.y * size.y, point.z});
}

bool View::Shows(const Box& box) const {
    const Vector3 center = box.center - pose.origin;
    const Vector3& half = box.extents;
    const auto halfAlong = [&half](const Vector3& axis) { return std::abs(axis.x) * half.x + std::abs(axis.y) * half.y + std::abs(axis.z) * half.z; };
    const float distance = Dot(center, pose.forward);
    const float depth = halfAlong(pose.forward);
    if (distance + depth < nearPlane || distance - depth > farPlane) return false;
    // Measured at the far side of the box, where the view is widest: some boxes just outside may
    // pass, but none in sight is dropped.
    const Vector2 size = isOrthographic ? reach : reach * (distance + depth);
    return std::abs(Dot(center, pose.right)) <= size.x + halfAlong(pose.right) && std::abs(Dot(center, pose.up)) <= size.y + halfAlong(pose.up);
}

Box View::Area(float fromDistance, float toDistance) const {
    Box area{FromPicture({-1, -1, fromDistance}), {}};
    for (const float distance : {fromDistance, toDistance}) {
        for (const float x : {-1.0f, 1.0f}) {
            for (const float y : {-1.0f, 1.0f}) area.Include(FromPicture({x, y, distance}));
        }
    }
    return area;
}

std::array<float, 16> View::ClipMatrix() const {
    const Matrix eye = pose.Inverse();
    const float depth = farPlane - nearPlane;
    // What becomes depth and the divisor, from the distance in front of the camera.
    const float scale = isOrthographic ? 2 / depth : (farPlane + nearPlane) / depth;
    // Depth runs from -1 at the near plane to 1 at the far one. In perspective with planes 1 and
    // 3, scale is 2 and shift -3: distance 3 gives 3, divided by 3.
    const float shift = isOrthographic ? -(farPlane + nearPlane) / depth : -2 * farPlane * nearPlane / depth;
    std::array<float, 16> matrix{};
    const Vector3* const columns[] = {&eye.right, &eye.up, &eye.forward, &eye.origin};
    for (size_t i = 0; i < 4; ++i) {
        matrix[i * 4] = columns[i]->x / reach.x;
        matrix[i * 4 + 1] = columns[i]->y / reach.y;
        matrix[i * 4 + 2] = columns[i]->z * scale + (i == 3 ? shift : 0);
        matrix[i * 4 + 3] = isOrthographic ? (i == 3 ? 1.0f : 0.0f) : columns[i]->z;
    }
    return matrix;
}
