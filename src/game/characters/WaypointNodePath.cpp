/*
 * Registers the fields of WaypointNodePath: the route, how it is walked and what happens at its
 * end. No behaviour is defined here.
 */
#include "game/characters/WaypointNodePath.h"

#include "engine/data/Register.h"
#include "game/characters/NpcScene.h"
#include "game/characters/WaypointNode.h"
#include "game/characters/WaypointNodeSet.h"

REGISTER_COMPONENT(WaypointNodePath,
                   FIELDS(nodeSet, destination, startNode, loop, leadPlayer, faceDirectionOnEnd, endFaceDirection, endAnimationTrigger,
                          useTriggerAsAnimState, destroyOnPathEnd, disableInteractOnStart, enableInteractOnEnd, destinationScene))
