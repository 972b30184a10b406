#pragma once

#include "engine/physics/Collider.h"

/// Stays round when its object is stretched, and then takes the larger size.
class CircleCollider : public Collider {
    COMPONENT(CircleCollider, Collider)
public:
    float radius = 0.5f;

protected:
    void Cover(Shape& shape, const Matrix& pose) const override;
    uint64_t FormNumber() const override;
};
