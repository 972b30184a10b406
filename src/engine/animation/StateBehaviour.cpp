/*
 * Registers the base class for rules of animator states as a component type.
 */
#include "engine/animation/StateBehaviour.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(StateBehaviour)
