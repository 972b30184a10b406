#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"
#include "game/interface/items/ImprovementItem.h"

class Armor;
class HudController;
class InventoryUI;
class LanternItem;
class LanternObject;

/// Keeps what the player owns, and knows all items there are. Each scene has one; every change is saved at once.
///
///     InventoryManager::GainItem(InventoryManager::GetItemFromName("Bagel"));
class InventoryManager : public Component {
    COMPONENT(InventoryManager, Component)
public:
    static constexpr const char* Item_NoBindCharm = "NoBindCharm";
    static constexpr const char* Item_NoBlinkCharm = "NoBlinkCharm";
    static constexpr const char* alreadyOwnOneDialogKey = "item.alreadyOwnOne";

    static inline Ref<InventoryManager> inventoryManager;
    /// The panel that shows what the player owns.
    Ref<InventoryUI> inventoryUi;
    static inline Ref<HudController> hudController;
    /// In the order of gaining; what the player owns twice stands there twice.
    std::vector<Ref<Item>> inventory;
    // Worn by the player, and not in the list above.
    Ref<Armor> currentArmor;
    Ref<LanternItem> currentLantern;
    /// The lights by the lantern's level; there is none for 0.
    std::vector<Ref<LanternObject>> systemLanternList;
    static RunValue<std::vector<Ref<LanternObject>>> lanternList;

    // ---- All items there are. Unset when there is no such item. ----

    static Ref<Item> GetItemFromKey(const std::string& aItemKey);
    static Ref<Item> GetItemFromName(const std::string& aItemName) { return GetItemFromKey("item." + aItemName); }
    static Ref<Armor> GetArmorByName(const std::string& aName);

    // ---- What the player owns. ----

    static void GainItem(Ref<Item> aItem);
    /// Takes one such item from the player, if he has any.
    static void LooseItem(Ref<Item> aItem);
    static bool HasItem(Ref<Item> aItem);
    static bool HasItems(const std::vector<Ref<Item>>& aItems);
    /// The first whose name holds what the regular expression asks for, among all that the panel shows: worn things too.
    static Ref<Item> GetItem(const std::string& aRegex);
    static bool HasItem(const std::string& aRegex) { return GetItem(aRegex) != nullptr; }
    /// Whether the player owns an item, even one that isn't kept in the list, such as armour and improvements.
    static bool PlayerOwnsItem(Ref<Item> anItem);
    static bool PlayerOwnsArmor(Ref<Armor> aArmor);
    static bool PlayerOwnsLantern(Ref<LanternItem> aLantern);
    static int GetImprovementLevel(ImprovementItem::improvementEnum aImprovement);
    /// The armours that the player has left at home.
    static std::vector<Ref<Armor>> GetOwnedUnequippedArmors();
    static bool IsSword(Ref<Item> aItem);

    // ---- What he wears. ----

    static void EquipArmor(Ref<Armor> aArmor);
    /// The player has got it, and carries it unless his own shines farther.
    static void EquipLantern(Ref<LanternItem> aLantern);
    static int GetLanternLevel();
    /// The light for a lantern's level; unset for a level without one.
    static Ref<LanternObject> GetLanternByIndex(int aIndex);
    /// Notes in the save that the player wears a charm, by its name.
    static void EquipItem(const std::string& anItemKey, bool equip);
    static bool IsItemEquipped(const std::string& anItemKey);
    /// The distance from which coins come to the player.
    static float GetMoneyMagnetRadius(int level);

    // ---- What is said about an item. ----

    /// "a", "the", or nothing, as the item likes it.
    static std::string GetItemArticleString(Ref<Item> anItem);
    /// The text of a key, with the item's name for "%n" and its article for "%a".
    static std::string NameItem(const std::string& key, Ref<Item> anItem);
    /// What is read when the player finds the item.
    static std::string GetItemPickupText(Ref<Item> anItem);
    static void PlayAlreadyOwnOneDialog(Ref<Item> item, const std::string& key = alreadyOwnOneDialogKey);

    /// Fills the panel anew: food first, worn things last.
    static void UpdateInventoryUI();
    void LoadInventory();
    void SaveInventory();
    void CheckAchievements();

    void Created() override;
    void FirstFrame() override;

private:
    static void PopulateAllItems();
};
