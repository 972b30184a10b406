#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// The player meets Riviz lost in the blue woods, without her map. She denies being lost.
class ExploreFriendLostMapScene : public NpcIdleChatScene {
    COMPONENT(ExploreFriendLostMapScene, NpcIdleChatScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
};
