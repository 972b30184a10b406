/*
 * Each use fires the trigger on the animator and sets doneOnce, which bars later uses only with
 * onlyOnce but chooses the initial state either way.
 */
#include "game/world/things/AnimationTriggerInteraction.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"

void AnimationTriggerInteraction::AuthoringDefaults() {
    Base::AuthoringDefaults();
    isInteractionInstant = true;
}

void AnimationTriggerInteraction::OnInteract() {
    if (onlyOnce && doneOnce) return;
    Get<Animator>()->SetTrigger(animTrigger);
    doneOnce = true;
}

REGISTER_COMPONENT(AnimationTriggerInteraction, FIELDS(animTrigger, onlyOnce, postTriggerInitialState))
