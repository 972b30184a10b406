#pragma once

#include "game/characters/scenes/NpcScene.h"

/// In the broken world, a companion tells the player the way on from where the broken machine lies. Riviz and Joxxi together have two opinions.
class ShatteredPostMachinePartnerDirections : public NpcScene {
    COMPONENT(ShatteredPostMachinePartnerDirections, NpcScene)
public:
    std::string GetStartingDialogKey() override;
    void SayDialogOnSceneStart(bool isAsynch) override;
};
