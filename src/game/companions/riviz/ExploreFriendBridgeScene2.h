#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// Riviz sits on the bridge where the player first met her, and chats with him. She does so once she has told him her plan.
class ExploreFriendBridgeScene2 : public NpcIdleChatScene {
    COMPONENT(ExploreFriendBridgeScene2, NpcIdleChatScene)
public:
    void SayDialogOnSceneStart(bool isAsynch) override;
    void EndScene() override;

private:
    /// What she has to say of Joxxi; empty for nothing.
    std::string FindFoxPoint();
};
