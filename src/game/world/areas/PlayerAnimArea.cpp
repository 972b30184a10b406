/*
 * Sets the state on the control of the player who enters, and on his partners too if
 * alsoAnimatePartners is set. Leaving sets nothing back.
 */
#include "game/world/areas/PlayerAnimArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/PlayerControl.h"

void PlayerAnimArea::TriggerEnter(Ref<Collider> other) {
    const Ref<PlayerControl> control = other->Get<PlayerControl>();
    if (!control) return;
    control->SetPlayerAnimState(animStateName);
    if (alsoAnimatePartners) PartnerManager::PartnersAnimState(animStateName);
}

REGISTER_COMPONENT(PlayerAnimArea, FIELDS(animStateName, alsoAnimatePartners))
