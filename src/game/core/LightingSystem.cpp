/*
 * Registers LightingSystem as a component, with no fields listed.
 */
#include "game/core/LightingSystem.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(LightingSystem)
