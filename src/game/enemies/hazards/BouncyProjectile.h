#pragma once

#include "game/enemies/hazards/SimpleProjectile.h"

class Bouncy;

/// A thing that is thrown in an arc, like a toy or a bottle. It spins in the air, gets slower with each bounce, and lies
/// there harmlessly for a while.
class BouncyProjectile : public SimpleProjectile {
    COMPONENT(BouncyProjectile, SimpleProjectile)
public:
    /// What lets the thing bounce; on the same object.
    Ref<Bouncy> bouncy;
    Ref<Object> mainSpriteObject;
    // How it is thrown up.
    float minHeight = 0.5f;
    float maxHeight = 0.8f;
    float bouncyMinSpeed = 5;
    float bouncyMaxSpeed = 15;
    /// What a bounce leaves of the speed over the ground.
    float maxSpeedBounceMultiplier = 0.5f;
    bool spinInAir = true;
    /// Seconds for a quarter turn, and how much longer each bounce makes them.
    float spinInAirFrameTime = 0.25f;
    float spinInAirMultiplier = 1.25f;
    float postBounceLifetime = 5;
    bool destroyOnce = true;
    /// After a bounce slower than this the thing hurts nobody. -1: only once it rests.
    float minimumVelocityToDoDamage = -1;

    /// Does nothing: the thing is removed a while after it has come to rest.
    void DestroyOnTimeout() override {}
    float GetDeathParticleAngle() const override { return 0; }
    void FirstFrame() override;

private:
    Routine Spin();
    void Bounce();
    void Rest();
};
