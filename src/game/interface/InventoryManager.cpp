/*
 * Keeps the bag as a list of item keys in the save and turns keys into item templates through a
 * table that is filled on the first lookup. The bag is read from SaveManager on every question, so
 * a change to the save counts at once. Owned armor and equipped charms are separate numbers in the
 * save, each under its own prefix. Lanterns come from the component in the scene and are reached
 * by index once Created has run.
 */
#include "game/interface/InventoryManager.h"

#include <algorithm>
#include <regex>
#include <unordered_map>

#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/data/Template.h"
#include "engine/platform/Text.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/Armor.h"
#include "game/interface/LanternObject.h"
#include "game/save/SaveManager.h"

std::vector<Ref<LanternObject>> InventoryManager::lanternList;

namespace {
const std::string ARMOR_OWNED_PREFIX = "OwnArmor.";
const std::string ITEM_EQUIP_PREFIX = "ItemEquip.";
constexpr float moneyMagnetRadiuses[]{5, 11};

std::unordered_map<std::string, Ref<Item>> AllItems;
const StartValues startValues(AllItems, InventoryManager::lanternList);
}

// The whole static list is replaced, so the component created last decides the lanterns.
void InventoryManager::Created() { lanternList = systemLanternList; }

void InventoryManager::PopulateAllItems() {
    // The folder is loaded for the first lookup; later ones find the table filled and leave at
    // once.
    if (!AllItems.empty()) return;
    for (const Ref<Object>& each : Template::LoadFolder("Items")) {
        // Templates without an Item are passed over. When two share a key, the later one replaces
        // the earlier.
        if (const Ref<Item> item = each->Get<Item>()) AllItems[item->GetItemKey()] = item;
    }
}

Ref<Item> InventoryManager::GetItemFromKey(const std::string& aItemKey) {
    PopulateAllItems();
    const auto found = AllItems.find(aItemKey);
    return found == AllItems.end() ? nullptr : found->second;
}

// Adds the key without asking whether it is there already; a caller that wants no duplicates asks
// HasItem first, as Shop does.
void InventoryManager::GainItem(Ref<Item> aItem) {
    std::vector<std::string> keys = SaveManager::GetInventoryKeys();
    std::erase(keys, "");
    keys.push_back(aItem->GetItemKey());
    SaveManager::SetInventoryKeys(keys);
}

// Compares keys, not objects, so a different copy of the same item counts as owned.
bool InventoryManager::HasItem(Ref<Item> aItem) {
    const std::vector<std::string> keys = SaveManager::GetInventoryKeys();
    return std::find(keys.begin(), keys.end(), aItem->GetItemKey()) != keys.end();
}

// The pattern may match any part of itemNameKey, which lacks the "item." prefix: "Charm" finds
// "NoBindCharm". Saved keys with no template are skipped. A malformed pattern makes std::regex
// throw.
bool InventoryManager::HasItem(const std::string& aRegex) {
    const std::regex pattern(aRegex);
    const std::vector<std::string> keys = SaveManager::GetInventoryKeys();
    return std::any_of(keys.begin(), keys.end(), [&pattern](const std::string& key) {
        const Ref<Item> item = GetItemFromKey(key);
        return item && std::regex_search(item->itemNameKey, pattern);
    });
}

Ref<Armor> InventoryManager::GetArmorByName(const std::string& aName) { return GetItemFromName(aName).As<Armor>(); }

bool InventoryManager::PlayerOwnsArmor(Ref<Armor> aArmor) { return SaveManager::GetInt(ARMOR_OWNED_PREFIX + aArmor->itemNameKey, -1) == 1; }

bool InventoryManager::IsItemEquipped(const std::string& anItemKey) { return SaveManager::GetInt(ITEM_EQUIP_PREFIX + anItemKey) == 1; }

Ref<LanternObject> InventoryManager::GetLanternByIndex(int aIndex) {
    return aIndex >= 0 && aIndex < static_cast<int>(lanternList.size()) ? lanternList[static_cast<size_t>(aIndex)] : nullptr;
}

// Level 0 and below give 0, level 1 gives 5, and level 2 or higher gives 11. Levels under 1 must
// be caught first, or the index would be negative.
float InventoryManager::GetMoneyMagnetRadius(int level) { return level < 1 ? 0 : moneyMagnetRadiuses[std::min(level, 2) - 1]; }

std::string InventoryManager::GetItemArticleString(Ref<Item> anItem) {
    const std::string own = anItem->GetItemArticle();
    const std::string article = DialogManager::GetDialogFromKey(DialogManager::DialogKeyExists(own) ? own : "item.defaultArticle");
    // A text of "-" stands for no article, since the item's own key must exist to keep the default
    // from being used.
    return Text::Trim(article) == "-" ? "" : article;
}

std::string InventoryManager::GetItemPickupText(Ref<Item> anItem) {
    std::string text = DialogManager::GetDialogFromKey("item.pickup");
    // The order matters: a marker inside an inserted text is replaced too if its turn comes later,
    // such as "%a" in a description.
    text = Text::Replace(text, "%n", DialogManager::GetDialogFromKey(anItem->GetItemName()));
    text = Text::Replace(text, "%d", DialogManager::GetDialogFromKey(anItem->GetItemDesription()));
    text = Text::Replace(text, "%a", GetItemArticleString(anItem));
    // Texts hold line breaks as these two letters; the big name begins right after one.
    return Text::Replace(text, "\\n<big> ", "\\n<big>");
}

REGISTER_COMPONENT(InventoryManager, FIELDS(systemLanternList))
