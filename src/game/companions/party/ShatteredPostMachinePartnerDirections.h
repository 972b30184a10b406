#pragma once

#include "game/characters/scenes/NpcScene.h"

/// The way on from the broken machine. Two companions have two opinions.
class ShatteredPostMachinePartnerDirections : public NpcScene {
    COMPONENT(ShatteredPostMachinePartnerDirections, NpcScene)
public:
    std::string GetStartingDialogKey() override;
    void SayDialogOnSceneStart(bool isAsynch) override;
};
