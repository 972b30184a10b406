#pragma once

#include "game/characters/scenes/NpcScene.h"

/// In the broken world, a companion tells the player the way on from the broken machine. Riviz and Joxxi together disagree on it.
class ShatteredPostMachinePartnerDirections : public NpcScene {
    COMPONENT(ShatteredPostMachinePartnerDirections, NpcScene)
public:
    std::string GetStartingDialogKey() override;
    void SayDialogOnSceneStart(bool isAsynch) override;
};
