#include "game/interface/InventoryManager.h"

#include <unordered_map>

#include "engine/core/StartValues.h"
#include "engine/data/Template.h"
#include "game/interface/Armor.h"
#include "game/save/SaveManager.h"

namespace {
const std::string ARMOR_OWNED_PREFIX = "OwnArmor.";

std::unordered_map<std::string, Ref<Item>> AllItems;
const StartValues startValues(AllItems);
}

void InventoryManager::PopulateAllItems() {
    if (!AllItems.empty()) return;
    for (const Ref<Object>& each : Template::LoadFolder("Items")) {
        if (const Ref<Item> item = each->Get<Item>()) AllItems[item->GetItemKey()] = item;
    }
}

Ref<Item> InventoryManager::GetItemFromKey(const std::string& aItemKey) {
    PopulateAllItems();
    const auto found = AllItems.find(aItemKey);
    return found == AllItems.end() ? nullptr : found->second;
}

Ref<Armor> InventoryManager::GetArmorByName(const std::string& aName) { return GetItemFromName(aName).As<Armor>(); }

bool InventoryManager::PlayerOwnsArmor(Ref<Armor> aArmor) { return SaveManager::GetInt(ARMOR_OWNED_PREFIX + aArmor->itemNameKey, -1) == 1; }
