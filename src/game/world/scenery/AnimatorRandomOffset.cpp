/*
 * Looks for an animator on the first frame and, by two independent switches, restarts its current
 * state at a random offset and draws its speed between the two limits; without an animator nothing
 * happens.
 */
#include "game/world/scenery/AnimatorRandomOffset.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/maths/Random.h"
#include "game/core/tools/RandomTools.h"

void AnimatorRandomOffset::FirstFrame() {
    if (!animator) animator = object->GetBelow<Animator>();
    if (!animator) return;
    if (useRandomOffset) animator->Play(animator->CurrentStatePath(), Random::Shared().Range(0.0f, animator->CurrentStateLength()));
    if (useRandomSpeed) animator->speed = RandomTools::RandomFloat(minSpeed, maxSpeed);
}

REGISTER_COMPONENT(AnimatorRandomOffset, FIELDS(animator, useRandomOffset, useRandomSpeed, minSpeed, maxSpeed))
