/*
 * Tests the names of the current partners against the chosen operator. The base class acts on the
 * answer.
 */
#include "game/world/conditions/DespawnIfPartner.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"

bool DespawnIfPartner::ShouldDespawn() {
    const std::vector<std::string> partners = PartnerManager::GetCurrentPartnerNames();
    if (partners.empty()) return partnerOperator == Operator::NoPartner;
    // With partners A and B and partnerName A, IsPartner is true and IsNotPartner false, whoever
    // else comes along.
    const bool isPartner = std::find(partners.begin(), partners.end(), partnerName) != partners.end();
    switch (partnerOperator) {
        case Operator::NoPartner: return false;
        case Operator::AnyPartner: return true;
        case Operator::IsPartner: return isPartner;
        case Operator::IsNotPartner: return !isPartner;
    }
    return false;
}

REGISTER_COMPONENT(DespawnIfPartner, FIELDS(partnerName, partnerOperator))
