/*
 * Sets the children of its listed containers on or off when the player enters. The enable field
 * decides which; empty entries are skipped.
 */
#include "game/world/DisableWhenHere.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/Player.h"
#include "game/world/DisableContainer.h"

void DisableWhenHere::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    for (const Ref<DisableContainer>& each : containers) {
        if (each) each->SetChildrenEnabled(enable);
    }
}

REGISTER_COMPONENT(DisableWhenHere, FIELDS(containers, enable))
