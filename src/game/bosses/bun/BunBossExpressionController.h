#pragma once

#include "game/characters/npc/NPCExpressionController.h"

/// Rodazu's face in the fight, with what hangs on it.
class BunBossExpressionController : public NPCExpressionController {
    COMPONENT(BunBossExpressionController, NPCExpressionController)
public:
    Ref<Object> enableObjectOnActive;
    /// Where that lies, for each way of looking.
    std::vector<Vector3> lookIndexObjectPosition;
    Ref<Object> lSideObj;
    Ref<Object> rSideObj;

    void SetActive(bool aActive) override;
    void DoLogicOnSetSprite(int aLookIndex) override;
};
