/*
 * Registers DialogObject, the base of bubbles and pictures, as a component.
 */
#include "game/dialog/DialogObject.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(DialogObject)
