/*
 * Lets a Bouncy on the same object throw the projectile, and reacts to its events. Each bounce
 * slows the flight and the spin, and coming to rest ends movement, damage and spin and starts the
 * timer for removal. The spin runs beside this as a routine that reads the shared fields anew at
 * each turn.
 */
#include "game/enemies/hazards/BouncyProjectile.h"

#include "engine/data/Register.h"
#include "game/core/tools/RandomTools.h"
#include "game/world/things/Bouncy.h"

void BouncyProjectile::FirstFrame() {
    Base::FirstFrame();
    bouncy = Get<Bouncy>();
    if (bouncy) {
        const float height = RandomTools::RandomFloat(minHeight, maxHeight);
        bouncy->SetNewStartParameters(height, RandomTools::RandomFloat(bouncyMinSpeed, bouncyMaxSpeed));
        bouncy->AddBounceListener({this, &Self::Bounce});
        bouncy->AddBounceEndListener({this, &Self::Rest});
    }
    mainSpriteObject = GetChildByTag("MainSprite");
    if (mainSpriteObject && spinInAir) Spin();
}

Routine BouncyProjectile::Spin() {
    // The flag is tested after the turn, so a wait that is under way when the thing comes to rest
    // still ends in one last quarter turn.
    do {
        co_await Seconds(spinInAirFrameTime);
        mainSpriteObject->SetAngle(mainSpriteObject->Angle() + 90);
    } while (spinInAir);
}

void BouncyProjectile::Bounce() {
    speed *= maxSpeedBounceMultiplier;
    maxSpeed *= maxSpeedBounceMultiplier;
    // By default the wait for a turn grows from 0.25 to 0.3125 seconds with the first bounce and
    // to about 0.39 with the second.
    spinInAirFrameTime *= spinInAirMultiplier;
    // Damage isn't restored by later bounces.
    if (bouncy->GetCurrentVelocity() < minimumVelocityToDoDamage) damage = 0;
}

void BouncyProjectile::Rest() {
    speed = maxSpeed = 0;
    bouncy->EnableCollider(false);
    damage = 0;
    spinInAir = false;
    // The exchange clears the flag as it reads it, so coming to rest again starts no second timer.
    if (std::exchange(destroyOnce, false)) After(postBounceLifetime, [this] { DestroyThis(); });
}

REGISTER_COMPONENT(BouncyProjectile, FIELDS(minHeight, maxHeight, bouncyMinSpeed, bouncyMaxSpeed, maxSpeedBounceMultiplier, spinInAir, spinInAirFrameTime,
                                            spinInAirMultiplier, postBounceLifetime, minimumVelocityToDoDamage))
