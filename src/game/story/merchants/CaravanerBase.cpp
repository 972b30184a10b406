/*
 * Registers CaravanerBase, whose class holds the shared name and keys.
 */
#include "game/story/merchants/CaravanerBase.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(CaravanerBase)
