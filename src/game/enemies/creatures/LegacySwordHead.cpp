/*
 * Runs a fight as a chain of timed states: wake up, leap, stab, and leap again. Frame() starts one
 * of these at most and then moves the sword while isLeaping lasts. Leap() opens isAttacking
 * without a duration and Stab() gives it one, so the next leap waits for the stab's clip to end.
 */
#include "game/enemies/creatures/LegacySwordHead.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"

static float LengthOf(const Ref<AnimationClip>& clip) { return clip ? clip->Length() : 0; }

void LegacySwordHead::AuthoringDefaults() {
    Base::AuthoringDefaults();
    isHazardToTouch = false;
    health = 10;
    touchDamage = 1;
    disableKnockBack = true;
}

void LegacySwordHead::FirstFrame() {
    Base::FirstFrame();
    numberOfFlashes = 1;
}

void LegacySwordHead::Frame() {
    Base::Frame();
    if (target) {
        if (!startedFighting) WakeUp();
        else if (CanAttack()) Leap();
        else if (canSlash && Distance(Position(), slashTarget) <= slashRange) Stab();
    }
    // A step for each frame, but none while time stands still.
    if (isLeaping && Clock::FrameTime() > 0) SetPosition(MoveTowards(Position(), slashTarget, jumpSpeed));
}

void LegacySwordHead::WakeUp() {
    // Frame() calls this again and again until startedFighting is set. Without this line the
    // trigger and the timer would start anew each time.
    if (inInitAnimation) return;
    if (anim) anim->SetTrigger(fastInit ? "initFast" : "init");
    Begin(inInitAnimation, LengthOf(fastInit ? fastInitAnim : initAnim), [this] { startedFighting = true; });
}

void LegacySwordHead::Leap() {
    // Fixed for the whole leap, so the player can step aside. From 3 units away, at 0.3 a frame,
    // the sword comes within 1.5 after about five steps.
    slashTarget = target->Position();
    Begin(isAttacking);
    Begin(isLeaping);
    Begin(canSlash);
    if (anim) anim->SetTrigger("attack");
}

void LegacySwordHead::Stab() {
    // One stab for each leap: the sword stays within range, and Frame() would otherwise stab
    // again.
    canSlash.End();
    Begin(isLeaping, slashAnimMoveTime);
    if (anim) anim->SetTrigger("stab");
    if (!myBody) return Begin(isAttacking, LengthOf(slashAnim));
    // Kinematic while it strikes, so that nobody can push it away.
    myBody->velocity = {};
    myBody->kind = Body::Kind::Kinematic;
    Begin(isAttacking, LengthOf(slashAnim), [this] { myBody->kind = Body::Kind::Dynamic; });
}

void LegacySwordHead::Disabled() {
    Base::Disabled();
    if (anim) anim->SetTrigger("reset");
    startedFighting = false;
    ResetPosition();
}

REGISTER_COMPONENT(LegacySwordHead, FIELDS(fastInit, jumpSpeed, slashRange, slashAnimMoveTime, initAnim, fastInitAnim, slashAnim))
