/*
 * Registers Despawner as a component and lists no fields.
 */
#include "game/world/Despawner.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(Despawner)
