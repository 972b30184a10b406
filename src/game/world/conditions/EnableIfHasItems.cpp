/*
 * Checks the inventory for the listed items on being switched on. An empty list counts as owned,
 * so the children are shown.
 */
#include "game/world/conditions/EnableIfHasItems.h"

#include "engine/data/Register.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"

void EnableIfHasItems::Enabled() {
    SetChildrenEnabled(std::all_of(items.begin(), items.end(), [](const Ref<Item>& each) { return InventoryManager::HasItem(each); }));
}

REGISTER_COMPONENT(EnableIfHasItems, FIELDS(items))
