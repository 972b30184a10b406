#pragma once

#include "game/core/entities/DynamicEntity.h"

/// Circles around `orbitTarget`, and drifts to the distance `radius` from it.
class OrbitTarget : public DynamicEntity {
    COMPONENT(OrbitTarget, DynamicEntity)
public:
    bool orbit = true;
    /// What it circles around.
    Ref<Object> orbitTarget;
    Vector3 axis{0, 0, 1};
    /// The point of the circle that it drifts to.
    Vector3 desiredPosition;
    float radius = 2;
    /// Units a second.
    float radiusSpeed = 0.5f;
    /// Degrees a second.
    float rotationSpeed = 80;
    /// It turns its back to `orbitTarget`; otherwise it stays upright.
    bool rotate = false;

    void SetTarget(Ref<Object> aTarget) { orbitTarget = aTarget; }

    void FirstFrame() override;
    void Frame() override;

private:
    Vector3 OnCircle(const Vector3& point) const;
};
