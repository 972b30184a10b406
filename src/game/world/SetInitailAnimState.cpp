/*
 * Registers SetInitailAnimState with its one field, initialAnimState.
 */
#include "game/world/SetInitailAnimState.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(SetInitailAnimState, FIELDS(initialAnimState))
