#pragma once

#include <limits>

#include "game/enemies/hazards/SimpleProjectile.h"

/// A shot that flies to a point and sticks in the ground there, like the nightmare turret's needles.
class NeedleProjectile : public SimpleProjectile {
    COMPONENT(NeedleProjectile, SimpleProjectile)
public:
    /// What is left sticking in the ground.
    Ref<Object> inGroundPrefab;
    Vector3 startPoint;
    Vector3 endPoint;
    float totalDistance = std::numeric_limits<float>::infinity();

    virtual void SetEndpoint(const Vector3& anEndpoint);

    void FirstFrame() override;
    void Frame() override;
};
