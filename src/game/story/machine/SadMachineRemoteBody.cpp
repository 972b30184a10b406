/*
 * Registers the component; its class only gives NPC another name.
 */
#include "game/story/machine/SadMachineRemoteBody.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(SadMachineRemoteBody)
