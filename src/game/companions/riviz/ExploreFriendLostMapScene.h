#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// Riviz isn't lost in the blue woods.
class ExploreFriendLostMapScene : public NpcIdleChatScene {
    COMPONENT(ExploreFriendLostMapScene, NpcIdleChatScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
};
