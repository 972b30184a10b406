#include "game/characters/PartnerManager.h"

#include "engine/data/Register.h"
#include "game/characters/NPC.h"

std::vector<Ref<NPC>> PartnerManager::GetCurrentPartnerNPCs() {
    std::vector<Ref<NPC>> partners;
    for (const auto& [key, partner] : currentPartnerMap) {
        if (partner && partner->Get<NPC>()) partners.push_back(partner->Get<NPC>());
    }
    return partners;
}

REGISTER_COMPONENT(PartnerManager)
