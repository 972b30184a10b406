#include "game/world/conditions/DespawnIfPartner.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"

bool DespawnIfPartner::IsTrue() {
    const std::vector<std::string> partners = PartnerManager::GetCurrentPartnerNames();
    if (partners.empty() || partnerOperator == Operator::NoPartner) return partners.empty() && partnerOperator == Operator::NoPartner;
    if (partnerOperator == Operator::AnyPartner) return true;
    const bool isPartner = std::find(partners.begin(), partners.end(), partnerName) != partners.end();
    return isPartner == (partnerOperator == Operator::IsPartner);
}

REGISTER_COMPONENT(DespawnIfPartner, FIELDS(partnerName, partnerOperator))
