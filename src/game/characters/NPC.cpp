/*
 * Registers NPC without fields or operations of its own.
 */
#include "game/characters/NPC.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(NPC)
