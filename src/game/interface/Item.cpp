#include "game/interface/Item.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(Item, FIELDS(itemNameKey))
