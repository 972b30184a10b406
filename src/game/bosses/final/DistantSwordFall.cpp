/*
 * Waits up to nine seconds, by chance, so that the swords don't all fall together, then eases the
 * sword along z to its resting place.
 */
#include "game/bosses/final/DistantSwordFall.h"

#include "engine/audio/AudioSource.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "game/core/tools/RandomTools.h"

void DistantSwordFall::FirstFrame() {
    targetPos = Vector3(Vector2(Position()), TARGET_Z_POS);
    After(RandomTools::RandomFloat(0, 9), [this] { isSwordFalling = true; });
}

void DistantSwordFall::Frame() {
    if (!isSwordFalling) return;
    SetPosition(Smooth(Position(), targetPos, refVelocity, SMOOTH, haveHitGround ? GROUND_SPEED : FALL_SPEED, Clock::FrameTime()));
    if (haveHitGround || Position().z <= HIT_GROUND_POS) return;
    haveHitGround = true;
    // A sword that falls at 60 goes on at 20, and from now on GROUND_SPEED is its limit.
    refVelocity *= 1.0f / 3;
    if (const Ref<AudioSource> thud = Get<AudioSource>()) thud->Play();
}

REGISTER_COMPONENT(DistantSwordFall)
