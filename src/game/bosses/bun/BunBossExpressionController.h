#pragma once

#include "game/characters/npc/NPCExpressionController.h"

/// Rodazu's face in her boss fight. It shows objects that belong to the face along with it.
class BunBossExpressionController : public NPCExpressionController {
    COMPONENT(BunBossExpressionController, NPCExpressionController)
public:
    Ref<Object> enableObjectOnActive;
    /// Where that object lies, for each direction in which she can look.
    std::vector<Vector3> lookIndexObjectPosition;
    Ref<Object> lSideObj;
    Ref<Object> rSideObj;

    void SetActive(bool aActive) override;
    void DoLogicOnSetSprite(int aLookIndex) override;
};
