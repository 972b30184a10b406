/*
 * Registers ISpawnController as a component, with no fields listed.
 */
#include "game/core/ISpawnController.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(ISpawnController)
