/*
 * Using a lantern hands it to InventoryManager to equip, and always counts as an effect.
 */
#include "game/interface/items/LanternItem.h"

#include "engine/data/Register.h"
#include "game/interface/items/InventoryManager.h"

bool LanternItem::PerformItemAction() {
    InventoryManager::EquipLantern(this);
    return true;
}

REGISTER_COMPONENT(LanternItem, FIELDS(lanternLevel))
