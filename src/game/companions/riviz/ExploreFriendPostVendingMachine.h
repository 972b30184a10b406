#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Riviz is out again.
class ExploreFriendPostVendingMachine : public NpcScene {
    COMPONENT(ExploreFriendPostVendingMachine, NpcScene)
public:
    void FirstFrame() override;
    void SayDialogOnSceneStart(bool isAsynch) override;
    void AuthoringDefaults() override;
};
