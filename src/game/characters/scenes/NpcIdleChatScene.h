#pragma once

#include <optional>

#include "game/characters/scenes/NpcScene.h"

/// A character's small talk: "chat1", "chat2" and so on, each said once. `startingDialogKey` names any of them.
class NpcIdleChatScene : public NpcScene {
    COMPONENT(NpcIdleChatScene, NpcScene)
public:
    struct StringAndIndex {
        std::string str;
        int index = 0;
        /// This talk is said again and again.
        bool isLastDialog = false;
    };

    /// The scene counts as played after the talk of this number; -1 is never, except after a repeated last one.
    int considerFinishedAfterDialog = -1;
    bool repeatLastDialog = false;
    /// The character goes on with his own dialog when there is no talk left.
    bool useBaseLogicIfNull = false;
    bool allowMoreDialogsOnInteract = true;

    /// The next talk; empty when there is none left.
    std::string GetPersistentSequentialDialogKeys();
    std::optional<StringAndIndex> GetPersistentSequentialDialogStringAndIndex();

    void SayDialogOnSceneStart(bool isAsynch) override;
    bool HasScenePlayed() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;
};
