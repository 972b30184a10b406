#pragma once

#include "engine/physics/Collider.h"

/// A closed outline, convex or not.
class PolygonCollider : public Collider {
    COMPONENT(PolygonCollider, Collider)
public:
    std::vector<Vector2> points{{-0.5f, -0.5f}, {0.5f, -0.5f}, {0.5f, 0.5f}, {-0.5f, 0.5f}};
};
