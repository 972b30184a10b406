#pragma once

#include "engine/maths/Vector3.h"

/// An upright box in space, by its centre and half its size.
struct Box {
    Vector3 center;
    Vector3 extents;

    static Box FromCorners(const Vector3& lowest, const Vector3& highest);
    /// Around a tilted rectangle: `right` and `up` lead from its centre to the middles of two sides.
    static Box Around(const Vector3& center, const Vector3& right, const Vector3& up);

    Vector3 Lowest() const { return center - extents; }
    Vector3 Highest() const { return center + extents; }
    Vector3 Size() const { return extents * 2; }

    bool Contains(const Vector3& point) const;
    bool Intersects(const Box& other) const;
    Vector3 ClosestPoint(const Vector3& point) const;
    /// Whether the ray meets the box; `distance` becomes how far along it, 0 from inside. One of unlimited depth is flat for it.
    bool HitBy(const Vector3& origin, const Vector3& direction, float& distance) const;
    /// Grows the box until it holds the point.
    void Include(const Vector3& point);
    void Include(const Box& other);
};
