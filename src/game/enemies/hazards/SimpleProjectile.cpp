/*
 * Moves the shot in each physics step, along its direction or towards a target, and then turns its
 * sprite. Without physics it covers a fixed way per step; with physics it is pushed by a force up
 * to a top speed. Timers started in the first frame end the seeking and the shot itself. A timeout
 * removes it silently, while DestroyThis leaves an effect.
 */
#include "game/enemies/hazards/SimpleProjectile.h"

#include <cmath>

#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

void SimpleProjectile::FirstFrame() {
    Base::FirstFrame();
    myBody = Get<Body>();
    After(maxLifetime, [this] { DestroyOnTimeout(); });
    // With a time of 0 or less no timer is started, and the seeking isn't limited.
    if (seeking && maxSeekingTime > 0) After(maxSeekingTime, [this] { StopSeeking(); });
}

void SimpleProjectile::Disabled() {
    Base::Disabled();
    // With its room, which would else wake up to a shot that never ends.
    if (!object->IsActiveInScene()) object->Destroy();
}

void SimpleProjectile::StopSeeking() {
    // The timer may fire after a deflection, whose new direction must not be overwritten.
    if (!seeking) return;
    // A shot with a body keeps its present course instead of snapping towards the target.
    direction = myBody ? Vector3(myBody->velocity.Normalized()) : WayToTarget();
    seeking = false;
}

Vector3 SimpleProjectile::WayToTarget() {
    // Tried again at each call while there is no target; if the player is missing too, the shot
    // keeps its direction.
    if (!followTarget && ScenePlayer::player) followTarget = ScenePlayer::player->object;
    return followTarget ? (followTarget->Position() - Position()).Normalized() : direction;
}

void SimpleProjectile::PhysicsStep() {
    MoveProjectile();
    TurnSprite();
}

void SimpleProjectile::MoveProjectile() {
    const Vector3 way = seeking ? WayToTarget() : direction;
    // A shot that hasn't been given a direction stays where it is.
    if (way == Vector3()) return;
    if (!usePhysics || !myBody) return MoveBy(way * speed * Clock::FrameTime());
    myBody->AddForce(way * speed);
    // Only the length is cut: with a maximum of 5, a velocity of (6, 8) becomes (3, 4).
    if (myBody->velocity.Length() > maxSpeed) myBody->velocity = myBody->velocity.Normalized() * maxSpeed;
}

void SimpleProjectile::TurnSprite() {
    if (!objectToRotate) return;
    const Vector2 way = seeking && myBody ? myBody->velocity : Vector2(direction);
    // Angles count from straight up, so a shot flying up gets 0, as does one that stands still.
    objectToRotate->SetAngle(way == Vector2() ? 0 : SignedAngle({0, 1}, way));
}

void SimpleProjectile::Deflect() {
    Base::Deflect();
    // Needs the direction the base has just set. The pace is kept: (0, -5) turned towards (1, 0)
    // becomes (5, 0).
    if (myBody) myBody->velocity = Vector2(direction) * myBody->velocity.Length();
}

void SimpleProjectile::DestroyOnTimeout() { object->Destroy(); }

void SimpleProjectile::DestroyThis() {
    // Comes first, as the effect is placed by the shot's own position and direction.
    LeaveEffect(onDeathParticle, hitSoundEffect, GetDeathParticleAngle());
    Base::DestroyThis();
}

REGISTER_COMPONENT(SimpleProjectile, FIELDS(speed, maxSpeed, maxLifetime, onDeathParticle, usePhysics, objectToRotate, hitSoundEffect))
REGISTER_COMPONENT(AcceleratingProjectile)
REGISTER_COMPONENT(RedBlobFireball)
