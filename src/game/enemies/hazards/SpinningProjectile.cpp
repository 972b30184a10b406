/*
 * Moves a shot on a widening spiral: each step lengthens its offset from the pivot, then turns it
 * about the pivot. SetSource has to come first, as it fixes the pivot. Once deflected, the base
 * class moves the shot.
 */
#include "game/enemies/hazards/SpinningProjectile.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

void SpinningProjectile::SetSource(Ref<Object> aSource) {
    Base::SetSource(aSource);
    pivotPoint = aSource->Position();
}

void SpinningProjectile::MoveProjectile() {
    if (deflected) return Base::MoveProjectile();
    const float seconds = Clock::FrameTime();
    const Vector3 way = Position() - pivotPoint;
    // Fired from the very middle, it leaves the way it was sent.
    const Vector3 outwards = way == Vector3() ? direction : way.Normalized();
    const Vector3 moved = way + outwards * speed * seconds;
    // MoveBy wants the step, so the old offset is taken off. At 20 degrees a second, 0.05 seconds
    // turn it by 1 degree. Without a source it isn't turned.
    MoveBy((source ? Quaternion::AboutZ(rotateSpeed * seconds) * moved : moved) - way);
}

void SpinningProjectile::Deflect() {
    Base::Deflect();
    if (ScenePlayer::player) SetDirection(Position() - ScenePlayer::player->Position());
    speed *= 2;
    if (myBody) myBody->velocity = Vector2(direction) * myBody->velocity.Length();
}

REGISTER_COMPONENT(SpinningProjectile, FIELDS(rotateSpeed))
