#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// The mayor has time for a word, and points to her shop.
class StudentFoxMayorScenePostChat : public NpcIdleChatScene {
    COMPONENT(StudentFoxMayorScenePostChat, NpcIdleChatScene)
public:
    bool lookAtOnce = true;

    std::string GetStartingDialogKey() override;
    void SayDialogOnSceneStart(bool isAsynch) override;
    void AuthoringDefaults() override;
};
