#pragma once

#include <limits>

#include "game/enemies/hazards/SimpleProjectile.h"

/// Flies to a point and sticks in the ground there.
class NeedleProjectile : public SimpleProjectile {
    COMPONENT(NeedleProjectile, SimpleProjectile)
public:
    /// What sticks there.
    Ref<Object> inGroundPrefab;
    Vector3 startPoint;
    Vector3 endPoint;
    float totalDistance = std::numeric_limits<float>::infinity();

    virtual void SetEndpoint(const Vector3& anEndpoint);

    void FirstFrame() override;
    void Frame() override;
};
