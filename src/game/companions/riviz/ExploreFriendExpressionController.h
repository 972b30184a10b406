/*
 * Gives Riviz' face its own component type, with nothing added to NPCExpressionController.
 */
#pragma once

#include "game/characters/npc/NPCExpressionController.h"

/// Riviz' face.
class ExploreFriendExpressionController : public NPCExpressionController {
    COMPONENT(ExploreFriendExpressionController, NPCExpressionController)
};
