#pragma once

#include "game/characters/scenes/NpcScene.h"

/// The player has broken the vending machine in which Riviz was stuck, and talks to her.
class ExploreFriendPostVendingMachine : public NpcScene {
    COMPONENT(ExploreFriendPostVendingMachine, NpcScene)
public:
    void FirstFrame() override;
    void SayDialogOnSceneStart(bool isAsynch) override;
    void AuthoringDefaults() override;
};
