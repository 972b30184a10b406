/*
 * Gives the name, description and picture of an offer, preferring the shop's own name and icon to
 * those of the item.
 */
#include "game/interface/items/ShopItem.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/Item.h"
#include "game/interface/items/Shop.h"

// Shop name "Bakery" and item "Bagel" give "shop.Bakery.item.Bagel". The key is empty until
// SetShop has been called.
std::string ShopItem::GetKey() const { return shop ? shop->GetShopDialogKey() + "." + item->GetItemKey() : ""; }

std::string ShopItem::GetShopItemName() const {
    const std::string own = GetKey() + ".name";
    return DialogManager::DialogKeyExists(own) ? own : item->GetItemName();
}

std::string ShopItem::GetShopItemDescription() const { return GetKey() + ".description"; }
Ref<Sprite> ShopItem::GetShopItemIcon() const { return overrideIcon ? overrideIcon : item->itemIcon; }
bool ShopItem::OnlyGetOnce() const { return item->OnlyGetOnce(); }

REGISTER_COMPONENT(ShopItem, FIELDS(item, requiresItem, price, overrideIcon, requiresPersistentKey, requiresPersistentValue))
