/*
 * Registers the common base of lanterns and charms, without fields of its own.
 */
#include "game/interface/items/WearableItem.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(WearableItem)
