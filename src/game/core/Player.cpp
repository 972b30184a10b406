/*
 * Registers Player as a component, with no fields listed.
 */
#include "game/core/Player.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(Player)
