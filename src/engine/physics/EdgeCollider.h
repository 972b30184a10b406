#pragma once

#include "engine/physics/Collider.h"

/// A line without thickness, through all its points.
class EdgeCollider : public Collider {
    COMPONENT(EdgeCollider, Collider)
public:
    std::vector<Vector2> points{{-0.5f, 0}, {0.5f, 0}};

protected:
    void Cover(Shape& shape, const Matrix& pose) const override;
    uint64_t FormNumber() const override;
};
