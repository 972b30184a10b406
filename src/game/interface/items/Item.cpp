/*
 * Performs an item's action, then takes a single-use item from the player only if the action
 * reports an effect.
 */
#include "game/interface/items/Item.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "game/interface/items/InventoryManager.h"

void Item::UseItem() {
    if (PerformItemAction() && IsSingleUse()) InventoryManager::LooseItem(this);
}

REGISTER_COMPONENT(Item, FIELDS(itemNameKey, itemIcon))
