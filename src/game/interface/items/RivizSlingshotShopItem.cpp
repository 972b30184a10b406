/*
 * Adds to the shop's own conditions: Riviz has no slingshot yet, the player isn't carrying one for
 * her, and ExploreFriend is a current partner.
 */
#include "game/interface/items/RivizSlingshotShopItem.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

bool RivizSlingshotShopItem::CanPurchase() {
    if (Story::rivizHasSlingshot || InventoryManager::HasItem(item)) return false;
    return PartnerManager::IsCurrentPartner("ExploreFriend");
}

REGISTER_COMPONENT(RivizSlingshotShopItem)
