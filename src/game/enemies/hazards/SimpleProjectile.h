#pragma once

#include "game/enemies/hazards/Projectile.h"

class Body;

/// The shot that most enemies use: flies straight or follows its target, for a limited time.
class SimpleProjectile : public Projectile {
    COMPONENT(SimpleProjectile, Projectile)
public:
    /// Units a second; with `usePhysics` the force of each physics step.
    float speed = 0.1f;
    float maxSpeed = 5;
    float maxLifetime = 10;
    Ref<Object> onDeathParticle;
    bool usePhysics = false;
    Ref<Body> myBody;
    /// Turned to where the shot flies; drawn pointing up.
    Ref<Object> objectToRotate;
    Ref<AudioClip> hitSoundEffect;

    void DestroyThis() override;
    void Deflect() override;
    virtual void MoveProjectile();
    virtual void DestroyOnTimeout();
    virtual float GetDeathParticleAngle() const { return GetEffectAngle(); }

    void FirstFrame() override;
    void PhysicsStep() override;
    void Disabled() override;

private:
    Vector3 WayToTarget();
    void TurnSprite();
    void StopSeeking();
};

/// A shot that is thrown with force, and gets faster on its way, like a dart.
class AcceleratingProjectile : public SimpleProjectile {
    COMPONENT(AcceleratingProjectile, SimpleProjectile)
};

class RedBlobFireball : public SimpleProjectile {
    COMPONENT(RedBlobFireball, SimpleProjectile)
};
