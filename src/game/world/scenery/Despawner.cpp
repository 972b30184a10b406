/*
 * Registers a component that has no fields or behaviour of its own.
 */
#include "game/world/scenery/Despawner.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(Despawner)
