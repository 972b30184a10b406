#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// Riviz visits her bridge again.
class ExploreFriendBridgeScene2 : public NpcIdleChatScene {
    COMPONENT(ExploreFriendBridgeScene2, NpcIdleChatScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
    void EndScene() override;

private:
    /// What she has to say of the fox; empty for nothing.
    std::string FindFoxPoint();
};
