#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// The player meets Riviz in the blue woods, without her map. She isn't lost.
class ExploreFriendLostMapScene : public NpcIdleChatScene {
    COMPONENT(ExploreFriendLostMapScene, NpcIdleChatScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
};
