/*
 * Using the item passes it to InventoryManager to be equipped, and returns true.
 */
#include "game/interface/LanternItem.h"

#include "engine/data/Register.h"
#include "game/interface/InventoryManager.h"

bool LanternItem::PerformItemAction() {
    InventoryManager::EquipLantern(this);
    return true;
}

REGISTER_COMPONENT(LanternItem, FIELDS(lanternLevel))
