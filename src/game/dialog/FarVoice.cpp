/*
 * Registers a component without fields or behaviour, a mark on its object.
 */
#include "game/dialog/FarVoice.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(FarVoice)
