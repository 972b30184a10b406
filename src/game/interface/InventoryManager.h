#pragma once

#include <string>

#include "engine/core/Ref.h"

class Armor;
class Item;

/// What the player owns, and all items there are.
class InventoryManager {
public:
    /// Unset when there is no such item.
    static Ref<Item> GetItemFromKey(const std::string& aItemKey);
    static Ref<Item> GetItemFromName(const std::string& aItemName) { return GetItemFromKey("item." + aItemName); }
    static Ref<Armor> GetArmorByName(const std::string& aName);
    static bool PlayerOwnsArmor(Ref<Armor> aArmor);

private:
    static void PopulateAllItems();
};
