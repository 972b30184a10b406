/*
 * Registers the common base of the machine's fighting parts.
 */
#include "game/bosses/machine/ISadMachineBossMechanism.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(ISadMachineBossMechanism)
