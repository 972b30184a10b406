#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// What the small sad machine has to say about a place when the player takes it out there. Then it goes back into the bag.
class SmallSadMachineScene : public NpcIdleChatScene {
    COMPONENT(SmallSadMachineScene, NpcIdleChatScene)
public:
    bool CanPlayScene() override;
    void EndScene() override;
};
