#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// What the carried machine has to say about a place. Then it goes back into the bag.
class SmallSadMachineScene : public NpcIdleChatScene {
    COMPONENT(SmallSadMachineScene, NpcIdleChatScene)
public:
    bool CanPlayScene() override;
    void EndScene() override;
};
