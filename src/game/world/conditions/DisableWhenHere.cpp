/*
 * Gives the listed containers the same order whenever the player enters. Empty entries are
 * skipped, and other colliders have no effect.
 */
#include "game/world/conditions/DisableWhenHere.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/world/conditions/DisableContainer.h"

void DisableWhenHere::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    for (const Ref<DisableContainer>& each : containers) {
        if (each) each->SetChildrenEnabled(enable);
    }
}

REGISTER_COMPONENT(DisableWhenHere, FIELDS(containers, enable))
