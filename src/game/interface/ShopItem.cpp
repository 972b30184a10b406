/*
 * Decides whether an item is on offer and finds its texts and icon. The shop's own name and icon
 * come first, with the item's as a fallback; the description has no such fallback.
 */
#include "game/interface/ShopItem.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/Item.h"
#include "game/interface/Shop.h"
#include "game/save/SaveManager.h"

bool ShopItem::IsOffered() {
    // The item is checked first, so that a CanPurchase of a derived class can rely on it.
    if (!item || !CanPurchase()) return false;
    // An entry missing from the save reads as -1, which doesn't match the default of 1.
    return requiresPersistentKey.empty() || SaveManager::GetInt(requiresPersistentKey, -1) == requiresPersistentValue;
}

// Gives "shop.", the shop's name, a dot and the item's key. The shop is set in Shop::FirstFrame;
// before that the key is empty.
std::string ShopItem::GetKey() const { return shop ? shop->GetShopDialogKey() + "." + item->GetItemKey() : ""; }

std::string ShopItem::GetShopItemName() const {
    const std::string own = GetKey() + ".name";
    return DialogManager::DialogKeyExists(own) ? own : item->GetItemName();
}

std::string ShopItem::GetShopItemDescription() const { return GetKey() + ".description"; }

Ref<Sprite> ShopItem::GetShopItemIcon() const { return overrideIcon ? overrideIcon : item->itemIcon; }

REGISTER_COMPONENT(ShopItem, FIELDS(item, price, overrideIcon, requiresPersistentKey, requiresPersistentValue))
