/*
 * Accepts a single item by its name key; once the flag is set, `item` must not be null.
 */
#include "game/companions/riviz/SandwichScene.h"

#include "engine/data/Register.h"
#include "game/interface/items/Item.h"

bool SandwichScene::CanGiveItem(Ref<Item> item) { return canGiveSandwich && item->itemNameKey == "RivizGroundSandwich"; }

REGISTER_COMPONENT(SandwichScene)
