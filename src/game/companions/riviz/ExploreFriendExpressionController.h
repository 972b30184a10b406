#pragma once

#include "game/characters/npc/NPCExpressionController.h"

class ExploreFriendExpressionController : public NPCExpressionController {
    COMPONENT(ExploreFriendExpressionController, NPCExpressionController)
};
