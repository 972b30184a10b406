#pragma once

#include "engine/core/Component.h"

class InputActions;
class Label;
class MusicChunk;

/// The first menu of each run, to which quitting a game leads back.
class TitleScreenController : public Component {
    COMPONENT(TitleScreenController, Component)
public:
    /// Here they work the menu.
    Ref<InputActions> actions;
    /// Says whether the game begins or goes on.
    Ref<Label> continueText;
    std::string newGameConsoleString = "Begin";
    std::string continueConsoleString = "Continue";
    Ref<MusicChunk> titleTheme;
    bool canPlayMusic = true;
    Ref<Object> loadingIndicator;

    bool IsNewGame() const;
    void SetContinueText();
    void StartOrContinueGame();
    void ExitGame();

    void FirstFrame() override;

private:
    Routine PlayMusicSoon();
    Routine LoadGame();
};
