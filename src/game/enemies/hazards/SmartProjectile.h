#pragma once

#include "game/enemies/hazards/Projectile.h"

/// A shot that flies to where its target will be, like those of the library's eye.
class SmartProjectile : public Projectile {
    COMPONENT(SmartProjectile, Projectile)
public:
    Ref<Object> target;
    float speed = 12;

    virtual void SetTarget(Ref<Object> atarget);

    void PhysicsStep() override;
};
