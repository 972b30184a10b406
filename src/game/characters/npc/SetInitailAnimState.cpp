/*
 * Puts a text field, set in the data, behind the interface for starting animation states.
 */
#include "game/characters/npc/SetInitailAnimState.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(SetInitailAnimState, FIELDS(initialAnimState))
