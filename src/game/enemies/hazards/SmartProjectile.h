#pragma once

#include "game/enemies/hazards/Projectile.h"

/// Flies to where its target will be.
class SmartProjectile : public Projectile {
    COMPONENT(SmartProjectile, Projectile)
public:
    Ref<Object> target;
    float speed = 12;

    virtual void SetTarget(Ref<Object> atarget);

    void PhysicsStep() override;
};
