/*
 * Gives the homeowner another animator plan 1.5 seconds after the first frame. If no homeowner is
 * set when the time is up, nothing happens.
 */
#include "game/story/town/TinyGolemEyepatchHomeownerAnimator.h"

#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorPlan.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"

void TinyGolemEyepatchHomeownerAnimator::FirstFrame() {
    After(1.5f, [this] {
        if (eyepatchHomeowner) eyepatchHomeowner->GetNpcAnimator()->plan = eyepatchHomeownerAnim;
    });
}

REGISTER_COMPONENT(TinyGolemEyepatchHomeownerAnimator, FIELDS(eyepatchHomeowner, eyepatchHomeownerAnim))
