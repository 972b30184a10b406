/*
 * Registers Item with its name key and icon as data fields.
 */
#include "game/interface/Item.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"

REGISTER_COMPONENT(Item, FIELDS(itemNameKey, itemIcon))
