#pragma once

#include "game/enemies/hazards/SimpleProjectile.h"

/// A shot that spirals away from where it was fired. Turned back, it flies straight away from the player, twice as fast.
class SpinningProjectile : public SimpleProjectile {
    COMPONENT(SpinningProjectile, SimpleProjectile)
public:
    /// Degrees a second.
    float rotateSpeed = 20;
    Vector3 pivotPoint;

    void SetSource(Ref<Object> aSource) override;
    void Deflect() override;
    void MoveProjectile() override;
};
