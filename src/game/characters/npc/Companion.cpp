#include "game/characters/npc/Companion.h"

#include <utility>

#include "engine/data/Register.h"
#include "game/companions/party/PartnerManager.h"

void Companion::SetPartner(bool enable) {
    isPartner = enable;
    if (enable) return PartnerManager::AddPartner(GetCharacterName(), object);
    PartnerManager::RemovePartner(GetCharacterName());
    StopFollowing();
    StopMoving();
}

void Companion::EnableNpcAgency(bool enable, Component* who) { agencyTakers.Set(who, !enable); }

void Companion::RefreshAgency() {
    if (std::exchange(isAgencyEnabled, !agencyTakers) != isAgencyEnabled) OnAgencyChange();
}

void Companion::OnInteract() {
    if (const Ref<NpcScene> partnerScene = PartnerManager::GetActivePartnerScene(GetCharacterName())) return PlayScene(partnerScene);
    Base::OnInteract();
}

void Companion::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction != "becomeFollower") return;
    facePlayerOnNotice = true;
    EnableNpcAgency(true);
}

REGISTER_COMPONENT(Companion, FIELDS(isPartner))
