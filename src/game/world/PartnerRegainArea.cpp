/*
 * Writes regainPartners to the save when the player enters. If onlyIfHavePartners is set, this
 * happens only while he has at least one partner, so an empty party leaves the saved setting
 * untouched.
 */
#include "game/world/PartnerRegainArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/PartnerManager.h"
#include "game/core/Player.h"
#include "game/save/SaveManager.h"

bool PartnerRegainArea::CanSet() const { return !onlyIfHavePartners || !PartnerManager::GetCurrentPartners().empty(); }

void PartnerRegainArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>() && CanSet()) SaveManager::SetRegainPartners(regainPartners);
}

REGISTER_COMPONENT(PartnerRegainArea, FIELDS(regainPartners, onlyIfHavePartners))
