/*
 * Keeps the items that the player carries, with the armour and the lantern in use, and mirrors
 * changes to the save and the panel. Created loads the save and FirstFrame fills the panel; later
 * GainItem and LooseItem change the list, save it and have the panel rebuilt. The list is saved as
 * keys, which are turned back into items through AllItems, a map filled from the item templates.
 * Owned armours and lanterns are flags in the save and sword levels come from PlayerGear, so the
 * list alone doesn't tell what the player owns.
 */
#include "game/interface/items/InventoryManager.h"

#include <algorithm>
#include <array>
#include <map>
#include <regex>

#include "engine/core/Log.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/data/Template.h"
#include "engine/platform/Text.h"
#include "game/core/player/Player.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/hud/HudController.h"
#include "game/interface/hud/InventoryUI.h"
#include "game/interface/items/Armor.h"
#include "game/interface/items/BunThermos.h"
#include "game/interface/items/DialogDeckItem.h"
#include "game/interface/items/HealthUpItem.h"
#include "game/interface/items/LanternItem.h"
#include "game/interface/items/LanternObject.h"
#include "game/interface/items/SadMachineItem.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"

RunValue<std::vector<Ref<LanternObject>>> InventoryManager::lanternList;

namespace {
// These prefixes are joined with an item's key to name a number in the save: "ArmsLordArmor" gives
// "OwnArmor.ArmsLordArmor".
const std::string ITEM_EQUIP_PREFIX = "ItemEquip.";
const std::string ARMOR_OWNED_PREFIX = "OwnArmor.";
const std::string LANTERN_OWNED_PREFIX = "OwnLantern.";
// The first entry belongs to level 1, the second to level 2.
constexpr float moneyMagnetRadiuses[]{5, 11};

/// By their keys.
RunValue<std::map<std::string, Ref<Item>>> AllItems;

/// Where an item stands in the panel.
enum Place { Health, Thermos, SingleUse, Machine, MultiUse, Deck, Sword, Worn, AutoUse, PlaceCount };

// The first match wins, so the order matters: a HealthUpItem that is used automatically lands in
// AutoUse, not in Health. The split by single use is only for what no earlier test has claimed; a
// BunThermos would otherwise end up in MultiUse.
Place PlaceOf(const Ref<Item>& item) {
    if (InventoryManager::IsSword(item)) return Sword;
    if (item->IsAutoUse()) return AutoUse;
    if (item.As<HealthUpItem>()) return Health;
    if (item.As<DialogDeckItem>()) return Deck;
    if (item.As<BunThermos>()) return Thermos;
    if (item.As<SadMachineItem>()) return Machine;
    return item->IsSingleUse() ? SingleUse : MultiUse;
}

bool IsShownOnce(Place place) { return place == Sword || place == Thermos || place == Machine; }
}

void InventoryManager::Created() {
    inventoryManager = this;
    lanternList = systemLanternList;
    LoadInventory();
    // Stays null without a panel, so it is tested before each use.
    hudController = inventoryUi ? inventoryUi->object->GetAbove<HudController>() : nullptr;
}

// By now the panel is ready to be filled.
void InventoryManager::FirstFrame() { UpdateInventoryUI(); }

// All items there are

void InventoryManager::PopulateAllItems() {
    // Later calls end here, so the templates are loaded once.
    if (!AllItems.empty()) return;
    for (const Ref<Object>& each : Template::LoadFolder("items")) {
        const Ref<Item> item = each->Get<Item>();
        // emplace doesn't overwrite: of two items with the same key the first one loaded stays,
        // and the other can't be found by key.
        if (item && !AllItems.emplace(item->GetItemKey(), item).second) Log::Error("Two items are called " + item->itemNameKey);
    }
}

Ref<Item> InventoryManager::GetItemFromKey(const std::string& aItemKey) {
    PopulateAllItems();
    const auto found = AllItems.find(aItemKey);
    // Null for a key that no template has; keys read from the save need this check.
    return found == AllItems.end() ? nullptr : found->second;
}

Ref<Armor> InventoryManager::GetArmorByName(const std::string& aName) { return GetItemFromName(aName).As<Armor>(); }

// What the player owns

void InventoryManager::LoadInventory() {
    currentArmor = SaveManager::GetEquippedArmor();
    currentLantern = GetItemFromKey(SaveManager::GetLanternItemKey()).As<LanternItem>();
    inventory.clear();
    for (const std::string& key : SaveManager::GetInventoryKeys()) {
        // A key without a template is dropped, and the next SaveInventory writes the list without
        // it.
        if (const Ref<Item> item = GetItemFromKey(key)) inventory.push_back(item);
    }
}

void InventoryManager::SaveInventory() {
    // Without an armour or a lantern the save keeps its entry; nothing is cleared here.
    if (currentArmor) SaveManager::SetEquippedArmor(currentArmor);
    if (currentLantern) SaveManager::SetLanternItemKey(currentLantern->GetItemKey());
    std::vector<std::string> keys;
    for (const Ref<Item>& each : inventory) keys.push_back(each->GetItemKey());
    SaveManager::SetInventoryKeys(keys);
}

// Automatic use comes first, and it happens even for a second copy that OnlyGetOnce then keeps out
// of the list. ShowInInventory decides whether an item is stored at all: a DoNothingItem is used
// up here and leaves no trace in the list.
void InventoryManager::GainItem(Ref<Item> aItem) {
    if (aItem->IsAutoUse()) aItem->UseItem();
    if (aItem->ShowInInventory() && !(aItem->OnlyGetOnce() && HasItem(aItem))) {
        inventoryManager->inventory.push_back(aItem);
        inventoryManager->SaveInventory();
        UpdateInventoryUI();
        if (hudController) hudController->ShowInventoryTutorial();
    }
    // Outside the condition, because using an item may have changed currentArmor although nothing
    // was added to the list.
    inventoryManager->CheckAchievements();
}

// Takes away one copy: of three bagels, two stay.
void InventoryManager::LooseItem(Ref<Item> aItem) {
    if (!aItem || !HasItem(aItem)) return;
    std::vector<Ref<Item>>& owned = inventoryManager->inventory;
    // HasItem has made sure that find succeeds; erase must not be given end().
    owned.erase(std::find(owned.begin(), owned.end(), aItem));
    inventoryManager->SaveInventory();
    UpdateInventoryUI();
    if (owned.empty() && hudController) hudController->HideInventoryTutorial();
}

// Knows only the list. Armour is kept out of it by ShowInInventory, so ask PlayerOwnsItem when the
// item may be armour or an improvement.
bool InventoryManager::HasItem(Ref<Item> aItem) {
    if (!inventoryManager) return false;
    const std::vector<Ref<Item>>& owned = inventoryManager->inventory;
    return std::find(owned.begin(), owned.end(), aItem) != owned.end();
}

bool InventoryManager::HasItems(const std::vector<Ref<Item>>& aItems) {
    // True for an empty list, as nothing is missing.
    return std::all_of(aItems.begin(), aItems.end(), [](const Ref<Item>& each) { return HasItem(each); });
}

// The pattern may match any part of itemNameKey: "Armor" finds "ArmsLordArmor", while "^Armor"
// doesn't. A malformed pattern makes std::regex throw.
Ref<Item> InventoryManager::GetItem(const std::string& aRegex) {
    if (!inventoryManager) return nullptr;
    const std::regex pattern(aRegex);
    const auto find = [&pattern](const std::vector<Ref<Item>>& items) -> Ref<Item> {
        for (const Ref<Item>& each : items) {
            if (std::regex_search(each->itemNameKey, pattern)) return each;
        }
        return nullptr;
    };
    // The panel's own list and order come first; the inventory is asked when there is no panel or
    // no match in it.
    const Ref<Item> shown = inventoryManager->inventoryUi ? find(inventoryManager->inventoryUi->inventory) : nullptr;
    return shown ? shown : find(inventoryManager->inventory);
}

// Armour goes by its flag in the save and improvements by level, so a level 1 item still counts as
// owned when level 2 has replaced it. Everything else must be in the list.
bool InventoryManager::PlayerOwnsItem(Ref<Item> anItem) {
    if (const Ref<Armor> armor = anItem.As<Armor>()) return PlayerOwnsArmor(armor);
    if (const Ref<ImprovementItem> improvement = anItem.As<ImprovementItem>()) {
        return GetImprovementLevel(improvement->improvement) >= improvement->level;
    }
    return HasItem(anItem);
}

// Without an entry the answer is -1, so only a stored 1 counts as owned.
bool InventoryManager::PlayerOwnsArmor(Ref<Armor> aArmor) { return SaveManager::GetInt(ARMOR_OWNED_PREFIX + aArmor->itemNameKey, -1) == 1; }

bool InventoryManager::PlayerOwnsLantern(Ref<LanternItem> aLantern) { return SaveManager::GetInt(LANTERN_OWNED_PREFIX + aLantern->itemNameKey, -1) == 1; }

int InventoryManager::GetImprovementLevel(ImprovementItem::improvementEnum aImprovement) {
    // Reach is one higher than the level that items are compared with: a reach of 3 gives level 2.
    if (aImprovement == ImprovementItem::improvementEnum::swordReach) return PlayerGear::GetPlayerSwordReach() - 1;
    if (aImprovement == ImprovementItem::improvementEnum::swordDamage) return PlayerGear::GetPlayerSwordDamage();
    if (!inventoryManager) return 0;
    for (const Ref<Item>& each : inventoryManager->inventory) {
        const Ref<ImprovementItem> improvement = each.As<ImprovementItem>();
        // The first item of the kind decides, which relies on the stronger one having removed the
        // weaker one through replaces.
        if (improvement && improvement->improvement == aImprovement) return improvement->level;
    }
    return 0;
}

// Goes through all templates, because owned armour is only flagged in the save. The result is in
// the order of the map's keys.
std::vector<Ref<Armor>> InventoryManager::GetOwnedUnequippedArmors() {
    PopulateAllItems();
    const Ref<Armor> worn = SaveManager::GetEquippedArmor();
    std::vector<Ref<Armor>> others;
    for (const auto& [key, item] : AllItems) {
        const Ref<Armor> armor = item.As<Armor>();
        if (armor && armor != worn && PlayerOwnsArmor(armor)) others.push_back(armor);
    }
    return others;
}

bool InventoryManager::IsSword(Ref<Item> aItem) { return aItem->itemNameKey == "AliceSword"; }

// What he wears

void InventoryManager::EquipArmor(Ref<Armor> aArmor) {
    inventoryManager->currentArmor = aArmor;
    SaveManager::SetEquippedArmor(aArmor);
    SaveManager::SetInt(ARMOR_OWNED_PREFIX + aArmor->itemNameKey, 1);
    if (ScenePlayer::player) ScenePlayer::player->EquipArmor(aArmor);
    UpdateInventoryUI();
    // The armour just put on isn't in this list, so 7 others make 8 owned. The save must already
    // hold the new armour and its flag, since the list is built from both.
    if (GetOwnedUnequippedArmors().size() >= 7) AchievementController::UnlockAchievement(AchievementController::GetAllArmors);
}

void InventoryManager::EquipLantern(Ref<LanternItem> aLantern) {
    SaveManager::SetInt(LANTERN_OWNED_PREFIX + aLantern->itemNameKey, 1);
    // A weaker lantern is noted as owned but not taken into use; one of the same level replaces
    // the current one.
    if (aLantern->lanternLevel < GetLanternLevel()) return;
    inventoryManager->currentLantern = aLantern;
    SaveManager::SetLanternItemKey(aLantern->GetItemKey());
    SaveManager::SetLanternLevel(aLantern->lanternLevel);
    if (ScenePlayer::player) ScenePlayer::player->RefreshLanternLevel();
    UpdateInventoryUI();
}

int InventoryManager::GetLanternLevel() { return SaveManager::GetLanternLevel(); }

Ref<LanternObject> InventoryManager::GetLanternByIndex(int aIndex) {
    // Negative numbers are refused before the cast, which would turn them into huge indexes.
    return aIndex >= 0 && aIndex < static_cast<int>(lanternList.size()) ? lanternList[static_cast<size_t>(aIndex)] : nullptr;
}

// The bool is stored as 1 or 0, and only 1 is read back as equipped.
void InventoryManager::EquipItem(const std::string& anItemKey, bool equip) { SaveManager::SetInt(ITEM_EQUIP_PREFIX + anItemKey, equip); }
bool InventoryManager::IsItemEquipped(const std::string& anItemKey) { return SaveManager::GetInt(ITEM_EQUIP_PREFIX + anItemKey) == 1; }

// Level 0 and below give 0, level 1 gives 5, level 2 and above give 11; min keeps the index within
// the array.
float InventoryManager::GetMoneyMagnetRadius(int level) { return level < 1 ? 0 : moneyMagnetRadiuses[std::min(level, 2) - 1]; }

void InventoryManager::CheckAchievements() {
    int food = 0, bagels = 0, charms = 0;
    for (const Ref<Item>& each : inventory) {
        // Each comparison adds 1 when true and 0 when false.
        food += each->IsFood();
        bagels += each->itemNameKey == "Bagel";
        charms += each->itemNameKey == Item_NoBindCharm || each->itemNameKey == Item_NoBlinkCharm;
    }
    if (bagels > 1) {
        AchievementController::UnlockAchievement(AchievementController::OwnTwoDonuts);
        // For the achievement, several bagels count as one food.
        food -= bagels - 1;
    }
    // Nine foods with two bagels among them count as 9 - 1 = 8 and pass; eight with two bagels
    // count as 7 and don't.
    if (food > 7) AchievementController::UnlockAchievement(AchievementController::OwnAllFoodItemsAtOnce);
    if (charms > 1) AchievementController::UnlockAchievement(AchievementController::BothCombatCharms);
    if (currentArmor && currentArmor->itemNameKey == "ArmsLordArmor") AchievementController::UnlockAchievement(AchievementController::GetBestArmor);
}

// What is said about an item

std::string InventoryManager::GetItemArticleString(Ref<Item> anItem) {
    const std::string own = anItem->GetItemArticle();
    // An item without an article text of its own gets the default one.
    const std::string article = DialogManager::GetDialogFromKey(DialogManager::DialogKeyExists(own) ? own : "item.defaultArticle");
    // A text of "-" stands for no article at all, which callers get as an empty string.
    return Text::Trim(article) == "-" ? "" : article;
}

// Fills in the name and then the article. An empty article takes the space after "%a" with it:
// "Take %a %n?" with the name Bagel becomes "Take Bagel?", without a double space.
std::string InventoryManager::NameItem(const std::string& key, Ref<Item> anItem) {
    const std::string text = Text::Replace(DialogManager::GetDialogFromKey(key), "%n", DialogManager::GetDialogFromKey(anItem->GetItemName()));
    const std::string article = GetItemArticleString(anItem);
    return Text::Replace(text, article.empty() ? "%a " : "%a", article);
}

std::string InventoryManager::GetItemPickupText(Ref<Item> anItem) {
    // The description goes in last, so a "%n" or "%a" inside it isn't replaced.
    const std::string text = Text::Replace(NameItem("item.pickup", anItem), "%d", DialogManager::GetDialogFromKey(anItem->GetItemDesription()));
    // Texts hold line breaks as these two letters; the big name begins right after one.
    return Text::Replace(text, "\\n<big> ", "\\n<big>");
}

void InventoryManager::PlayAlreadyOwnOneDialog(Ref<Item> item, const std::string& key) {
    // Only this line goes through NameItem, so the placeholders belong in the ".1" text.
    DialogManager::AddTextDescription(NameItem(key + ".1", item));
    DialogManager::AddTextDescription(key + ".2");
}

// The panel

void InventoryManager::UpdateInventoryUI() {
    if (!inventoryManager) return;
    const Ref<InventoryUI> panel = inventoryManager->inventoryUi;
    // Changes made while the panel is missing or inactive aren't lost: the next call rebuilds
    // everything from the inventory.
    if (!panel || !panel->object->IsActiveInScene()) return;

    std::array<std::vector<Ref<Item>>, PlaceCount> places;
    for (const Ref<Item>& each : inventoryManager->inventory) {
        const Place place = PlaceOf(each);
        // Emptying the place first leaves the latest one: with two thermoses in the list, only the
        // second is shown.
        if (IsShownOnce(place)) places[place].clear();
        places[place].push_back(each);
    }
    // The strongest food comes first, and equal ones keep their order in the inventory. The cast
    // can't fail, as PlaceOf puts only HealthUpItems here.
    std::ranges::stable_sort(places[Health], std::greater(), [](const Ref<Item>& each) { return each.As<HealthUpItem>()->healthGain; });
    std::ranges::stable_sort(places[Deck], std::less(), [](const Ref<Item>& each) { return each.As<DialogDeckItem>()->GetDialogDeckIndex(); });
    // PlaceOf never returns Worn, so this place is filled only from the two fields, armour before
    // lantern.
    if (inventoryManager->currentArmor) places[Worn].push_back(inventoryManager->currentArmor);
    if (inventoryManager->currentLantern) places[Worn].push_back(inventoryManager->currentLantern);

    std::vector<Ref<Item>> shown;
    // Joins the places in the order of the enum, so moving a name in Place moves its items in the
    // panel.
    for (const std::vector<Ref<Item>>& place : places) shown.insert(shown.end(), place.begin(), place.end());
    panel->UpdateItems(shown);
}

REGISTER_COMPONENT(InventoryManager, FIELDS(inventoryUi, systemLanternList), ORDER(-60))
