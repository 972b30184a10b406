/*
 * Registers the component without any fields, as it has no data of its own.
 */
#include "game/world/ways/ISpawnController.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(ISpawnController)
