/*
 * Passes animationTrigger to the player's control, as a state or as a trigger.
 */
#include "game/world/areas/TriggerPlayerAnimationArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/PlayerControl.h"

void TriggerPlayerAnimationArea::TriggerEnter(Ref<Collider> other) {
    const Ref<PlayerControl> control = other->Get<PlayerControl>();
    if (!control) return;
    if (asAnimState) control->SetPlayerAnimState(animationTrigger);
    else control->TriggerPlayerAnimation(animationTrigger);
    // Comes last, since the area is used up after it. Without doOnce each entry plays the
    // animation again.
    if (doOnce) Destroy();
}

REGISTER_COMPONENT(TriggerPlayerAnimationArea, FIELDS(animationTrigger, doOnce, asAnimState))
