#pragma once

#include "engine/physics/Collider.h"

/// A closed outline, convex or not.
class PolygonCollider : public Collider {
    COMPONENT(PolygonCollider, Collider)
public:
    std::vector<Vector2> points{{-0.5f, -0.5f}, {0.5f, -0.5f}, {0.5f, 0.5f}, {-0.5f, 0.5f}};

protected:
    void Cover(Shape& shape, const Matrix& pose) const override;
    uint64_t FormNumber() const override;

private:
    /// The convex parts, and the form that they were cut from.
    mutable std::vector<std::vector<Vector2>> parts;
    mutable uint64_t partsForm = 0;
};
