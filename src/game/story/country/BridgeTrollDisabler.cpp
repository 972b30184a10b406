/*
 * Switches the troll off when the player enters this area, unless ranPastKey is stored as 1; other
 * colliders are ignored.
 */
#include "game/story/country/BridgeTrollDisabler.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/story/country/BridgeTroll.h"

void BridgeTrollDisabler::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>() || !bridgeTroll) return;
    if (bridgeTroll->GetCharacterInt(BridgeTrollBase::ranPastKey) != 1) bridgeTroll->object->SetActive(false);
}

REGISTER_COMPONENT(BridgeTrollDisabler, FIELDS(bridgeTroll))
