/*
 * Using a piece of armour puts it on through InventoryManager and reports success.
 */
#include "game/interface/items/Armor.h"

#include "engine/data/Register.h"
#include "game/interface/items/InventoryManager.h"

bool Armor::PerformItemAction() {
    InventoryManager::EquipArmor(this);
    return true;
}

REGISTER_COMPONENT(Armor, FIELDS(percentChanceToBlock, maxDamageToBlock))
