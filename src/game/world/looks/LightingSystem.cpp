/*
 * Registers a component without fields or behaviour; DynamicShadow looks for it and copies its
 * object's rotation and negated scale.
 */
#include "game/world/looks/LightingSystem.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(LightingSystem)
