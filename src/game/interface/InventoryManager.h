#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class Armor;
class Item;
class LanternObject;

/// What the player owns, and all items there are.
class InventoryManager : public Component {
    COMPONENT(InventoryManager, Component)
public:
    static constexpr const char* Item_NoBindCharm = "NoBindCharm";
    static constexpr const char* Item_NoBlinkCharm = "NoBlinkCharm";

    /// The lights by the lantern's level.
    std::vector<Ref<LanternObject>> systemLanternList;
    static std::vector<Ref<LanternObject>> lanternList;

    /// Unset when there is no such item.
    static Ref<Item> GetItemFromKey(const std::string& aItemKey);
    static Ref<Item> GetItemFromName(const std::string& aItemName) { return GetItemFromKey("item." + aItemName); }
    /// Goes into the bag.
    static void GainItem(Ref<Item> aItem);
    static bool HasItem(Ref<Item> aItem);
    /// Whether some item's name holds what the pattern asks for.
    static bool HasItem(const std::string& aRegex);
    static Ref<Armor> GetArmorByName(const std::string& aName);
    static bool PlayerOwnsArmor(Ref<Armor> aArmor);
    /// A charm that works while it is in the bag.
    static bool IsItemEquipped(const std::string& anItemKey);
    /// Unset for a level without one.
    static Ref<LanternObject> GetLanternByIndex(int aIndex);
    /// From how far coins come to the player.
    static float GetMoneyMagnetRadius(int level);

    /// "a", "the", or nothing, as the item likes it.
    static std::string GetItemArticleString(Ref<Item> anItem);
    /// What is said when the player finds it.
    static std::string GetItemPickupText(Ref<Item> anItem);

    void Created() override;

private:
    static void PopulateAllItems();
};
