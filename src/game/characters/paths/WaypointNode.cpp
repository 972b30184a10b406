/*
 * Registers the way point's fields; nodeReachedEvent isn't among them.
 */
#include "game/characters/paths/WaypointNode.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(WaypointNode, FIELDS(linkedNodes, leniency, sayNextDialog, floorChangeTo, playerWaitMode))
