/*
 * Answers who is with the player, from two sources: the save's comma-separated keys and
 * currentPartnerMap, the characters in the scene. Names and membership come from the save;
 * objects, agency, spoken lines and placing after a jump come from the scene's list. The lists are
 * static, so they are shared by every manager.
 */
#include "game/characters/PartnerManager.h"

#include <algorithm>
#include <iterator>

#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/characters/NPC.h"
#include "game/save/SaveManager.h"

static const StartValues startValues(PartnerManager::partnerMap, PartnerManager::currentPartnerMap);

void PartnerManager::Created() {
    // A later manager's list is ignored once the map has entries. Within one list, the last entry
    // with the same key wins.
    if (!partnerMap.empty()) return;
    for (const Partner& each : partners) partnerMap[each.partnerKey] = each;
}

std::vector<std::string> PartnerManager::GetCurrentPartnerNames() {
    std::vector<std::string> names;
    for (const std::string& key : Text::Split(SaveManager::GetPartners(), ',')) {
        // Drops keys that no Partner entry defines, so Created must have filled partnerMap before
        // this can name anyone.
        if (partnerMap.contains(key)) names.push_back(key);
    }
    return names;
}

bool PartnerManager::IsCurrentPartner(const std::string& aPartnerKey) {
    const std::vector<std::string> names = GetCurrentPartnerNames();
    return std::find(names.begin(), names.end(), aPartnerKey) != names.end();
}

Ref<Object> PartnerManager::GetPartnerObject(const std::string& aPartnerKey) {
    for (const auto& [key, partner] : currentPartnerMap) {
        if (key == aPartnerKey) return partner;
    }
    return nullptr;
}

std::vector<Ref<NPC>> PartnerManager::GetCurrentPartnerNPCs() {
    std::vector<Ref<NPC>> found;
    for (const auto& [key, partner] : currentPartnerMap) {
        // Skips entries whose object is unset or has no NPC; the others keep their order, on which
        // HandlePlayerLand relies.
        if (partner && partner->Get<NPC>()) found.push_back(partner->Get<NPC>());
    }
    return found;
}

void PartnerManager::EnablePartnerAgency(bool enable) {
    for (const Ref<NPC>& each : GetCurrentPartnerNPCs()) each->EnableNpcAgency(enable);
}

void PartnerManager::ClearPartners() {
    // The save and the scene's list are emptied together, or the two would disagree about who is
    // here.
    SaveManager::SetPartners("");
    currentPartnerMap.clear();
}

void PartnerManager::PartnerSayAsynch(const std::string& aPartnerKey, const std::string& aDialogKey) {
    const Ref<Object> partner = GetPartnerObject(aPartnerKey);
    if (partner && partner->Get<NPC>()) partner->Get<NPC>()->SayDialogAsynch(aDialogKey);
}

void PartnerManager::HandlePlayerLand(const Vector3& landPoint) {
    static constexpr Vector3 landEndOffsets[] = {{-0.75f, 0.75f}, {0.75f, 0.75f}, {0, 1}};
    size_t place = 0;
    for (const Ref<NPC>& each : GetCurrentPartnerNPCs()) {
        each->SetPosition(landPoint + landEndOffsets[place]);
        // Stays at the last offset, so a fourth companion shares the third's place. For a landing
        // at (10, 5) the first stands at (9.25, 5.75), the second at (10.75, 5.75), the third at
        // (10, 6).
        place = std::min(place + 1, std::size(landEndOffsets) - 1);
    }
}

REGISTER_RECORD(Partner, FIELDS(partnerKey, partnerPrefab))
REGISTER_COMPONENT(PartnerManager, FIELDS(partners))
