/*
 * Registers FadeWithDistance as a component and lists no fields.
 */
#include "game/world/FadeWithDistance.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(FadeWithDistance)
