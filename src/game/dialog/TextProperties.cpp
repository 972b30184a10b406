/*
 * Registers TextProperties as a component, without listing any fields.
 */
#include "game/dialog/TextProperties.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(TextProperties)
