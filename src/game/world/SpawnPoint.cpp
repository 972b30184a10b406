/*
 * Registers SpawnPoint, a bare marker without any fields.
 */
#include "game/world/SpawnPoint.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(SpawnPoint)
