/*
 * Registers a customer who adds only a name to NPC.
 */
#include "game/story/town/RamenRegular.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(RamenRegular)
