/*
 * Adds nothing to NPCExpressionController but a component type of its own.
 */
#pragma once

#include "game/characters/npc/NPCExpressionController.h"

/// Rodazu's face.
class TutorialBunExpressionController : public NPCExpressionController {
    COMPONENT(TutorialBunExpressionController, NPCExpressionController)
};
