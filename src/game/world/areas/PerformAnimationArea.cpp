/*
 * Turns the player's coming and going into animator triggers by way of Perform. Disabled notes
 * whether he was inside, and Enabled passes that on as a bool, so the animator can take up the
 * right state again.
 */
#include "game/world/areas/PerformAnimationArea.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"

void PerformAnimationArea::FirstFrame() { animator = Get<Animator>(); }

void PerformAnimationArea::ResetTriggers() {
    // Needs an animator; both callers check for it first.
    for (const std::string& each : {enterAnimationTriggerName, exitAnimationTriggerName}) {
        if (!each.empty()) animator->ResetTrigger(each);
    }
}

void PerformAnimationArea::Perform(const std::string& trigger) {
    if (!animator || trigger.empty()) return;
    // If he leaves before the enter trigger has been used, only the exit trigger is left waiting.
    ResetTriggers();
    animator->SetTrigger(trigger);
}

void PerformAnimationArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    playerInside = true;
    Perform(enterAnimationTriggerName);
}

void PerformAnimationArea::TriggerLeave(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    playerInside = false;
    Perform(exitAnimationTriggerName);
}

void PerformAnimationArea::Enabled() {
    // Before FirstFrame has fetched the animator there is nothing to restore.
    if (!animator) return;
    ResetTriggers();
    if (!keepStateOnDisableBool.empty()) animator->SetBool(keepStateOnDisableBool, playerInsideOnDisable);
}

REGISTER_COMPONENT(PerformAnimationArea, FIELDS(enterAnimationTriggerName, exitAnimationTriggerName, keepStateOnDisableBool))
