/*
 * Registers a marker component that has no fields of its own.
 */
#include "game/dialog/WorthSeeing.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(WorthSeeing)
