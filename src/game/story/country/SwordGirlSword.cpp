/*
 * Switches the sword between the base's orbit and hovering over its target; SetAggro flips both
 * the animation and the movement.
 */
#include "game/story/country/SwordGirlSword.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"

void SwordGirlSword::FirstFrame() {
    Base::FirstFrame();
    anim = Get<Animator>();
}

void SwordGirlSword::SetAggro(bool isAggro) {
    aggro = isAggro;
    anim->SetTrigger(aggro ? "aggro" : "idle");
    orbit = !aggro;
}

void SwordGirlSword::Frame() {
    Base::Frame();
    if (orbit || !aggro || !target) return;
    const Vector3 above = target->Position() + Vector3(0, targetDistance);
    // Clamped so that it can't overshoot: at a speed of 100, any frame of 0.01 seconds or longer
    // takes it all the way.
    SetPosition(Position() + (above - Position()) * std::clamp(Clock::FrameTime() * aggroSpeed, 0.0f, 1.0f));
}

REGISTER_COMPONENT(SwordGirlSword, FIELDS(targetDistance, aggroSpeed))
