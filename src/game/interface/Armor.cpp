/*
 * Equips this armour through the inventory manager when the item is used.
 */
#include "game/interface/Armor.h"

#include "engine/data/Register.h"
#include "game/interface/InventoryManager.h"

bool Armor::PerformItemAction() {
    InventoryManager::EquipArmor(this);
    return true;
}

REGISTER_COMPONENT(Armor, FIELDS(percentChanceToBlock, maxDamageToBlock))
