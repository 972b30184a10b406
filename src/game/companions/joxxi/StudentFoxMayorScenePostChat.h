#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// After her election Joxxi has time for a word with the player, and points him to her shop in the lighthouse.
class StudentFoxMayorScenePostChat : public NpcIdleChatScene {
    COMPONENT(StudentFoxMayorScenePostChat, NpcIdleChatScene)
public:
    bool lookAtOnce = true;

    std::string GetStartingDialogKey() override;
    void SayDialogOnSceneStart(bool isAsynch) override;
    void AuthoringDefaults() override;
};
