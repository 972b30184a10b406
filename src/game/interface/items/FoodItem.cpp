/*
 * Registers the verb, so that data can set it.
 */
#include "game/interface/items/FoodItem.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(FoodItem, FIELDS(verb))
