/*
 * Registers DirectionalIndicator without fields; its target comes through SetTarget.
 */
#include "game/world/DirectionalIndicator.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(DirectionalIndicator)
