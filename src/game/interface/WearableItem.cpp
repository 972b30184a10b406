/*
 * Registers WearableItem, with no fields listed for it.
 */
#include "game/interface/WearableItem.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(WearableItem)
