/*
 * Lets the item be bought only while "ExploreFriend" is the current partner, the save holds no
 * slingshot for them and the player has none.
 */
#include "game/interface/RivizSlingshotShopItem.h"

#include "engine/data/Register.h"
#include "game/characters/PartnerManager.h"
#include "game/interface/InventoryManager.h"
#include "game/save/SaveManager.h"

bool RivizSlingshotShopItem::CanPurchase() {
    if (SaveManager::GetInt("ExploreFriendHasSlingshot") != 0 || InventoryManager::HasItem(item)) return false;
    return PartnerManager::IsCurrentPartner("ExploreFriend");
}

REGISTER_COMPONENT(RivizSlingshotShopItem)
