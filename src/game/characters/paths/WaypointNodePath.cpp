/*
 * Registers the fields that describe a path: its nodes, whether it loops or leads the player, and
 * what is to happen at its start and end.
 */
#include "game/characters/paths/WaypointNodePath.h"

#include "engine/data/Register.h"
#include "game/characters/paths/WaypointNode.h"
#include "game/characters/paths/WaypointNodeSet.h"
#include "game/characters/scenes/NpcScene.h"

REGISTER_COMPONENT(WaypointNodePath, FIELDS(nodeSet, destination, startNode, loop, leadPlayer, faceDirectionOnEnd, endFaceDirection, endAnimationTrigger,
                                            useTriggerAsAnimState, destroyOnPathEnd, disableInteractOnStart, enableInteractOnEnd, destinationScene))
