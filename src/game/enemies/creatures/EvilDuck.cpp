/*
 * Splits a swoop into three steps: BeginAttack fixes the direction and makes the duck dangerous,
 * Swoop starts the movement that Frame carries out, and AttackOver ends both.
 */
#include "game/enemies/creatures/EvilDuck.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"

void EvilDuck::AuthoringDefaults() {
    Base::AuthoringDefaults();
    isHazardToTouch = false;
    hittable = false;
}

void EvilDuck::BeginAttack() {
    Log::Message("Begin attack!");
    // This points from the target to the duck: with the duck at (0, 0) and the target at (3, 4) it
    // is (-0.6, -0.8), and a swoopSpeed of -0.5 moves the duck by (0.3, 0.4).
    swoopDirection = (Position() - target->Position()).Normalized();
    if (anim) anim->SetBool("swoopUp", swoopDirection.y < 0);
    hittable = isHazardToTouch = true;
    Begin(isDangerous, [this] { hittable = isHazardToTouch = false; });
}

void EvilDuck::AttackOver() {
    Log::Message("Attack over!");
    if (anim) anim->SetTrigger("attackOver");
    isDangerous.End();
    isAttacking.End();
}

void EvilDuck::Frame() {
    Base::Frame();
    if (isAttacking) {
        FaceRight(swoopDirection.x > 0);
        // A step for each frame, but none while time stands still.
        if (Clock::FrameTime() > 0) SetPosition(Position() + swoopDirection * swoopSpeed);
    } else if (target) {
        Face(target->Position());
    }
}

REGISTER_COMPONENT(EvilDuck, FIELDS(swoopSpeed), OPERATIONS(Swoop, AttackOver))
