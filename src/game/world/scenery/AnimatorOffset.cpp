/*
 * Restarts the animator's current state at the offset and sets its speed, once; 0 counts as a
 * value, and anything negative skips its step.
 */
#include "game/world/scenery/AnimatorOffset.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"

void AnimatorOffset::FirstFrame() {
    if (!animator) animator = object->GetBelow<Animator>();
    if (!animator) return;
    if (offset >= 0) animator->Play(animator->CurrentStatePath(), offset);
    if (speed >= 0) animator->speed = speed;
}

REGISTER_COMPONENT(AnimatorOffset, FIELDS(animator, offset, speed))
