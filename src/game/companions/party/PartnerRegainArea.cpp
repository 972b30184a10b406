/*
 * Stores `regainPartners` in the story values when the player enters; with `onlyIfHavePartners`
 * set, a player who comes alone leaves the stored value as it was.
 */
#include "game/companions/party/PartnerRegainArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/save/StoryValues.h"

bool PartnerRegainArea::CanSet() const { return !onlyIfHavePartners || !PartnerManager::GetCurrentPartners().empty(); }

void PartnerRegainArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>() && CanSet()) Story::regainPartners = regainPartners;
}

REGISTER_COMPONENT(PartnerRegainArea, FIELDS(regainPartners, onlyIfHavePartners))
