#pragma once

#include <string>

#include "engine/core/Component.h"

class Animator;
class Canvas;
class CanvasRect;
class Label;
class Mixer;
class MixerSnapshot;
class MusicChunk;
class SettingsUiController;

/// The first menu of each run, to which quitting a game leads back. It has a page with the title and one with the settings,
/// and two menus of which one stays: for fingers, and for keys and gamepads.
///
/// Its animator plays "continue", which calls Continue at its end, and "TitleScreenSwitchScreens", which calls
/// ToggleScreens while nothing can be seen.
class TitleScreenController : public Component {
    COMPONENT(TitleScreenController, Component)
public:
    /// For trade fairs: each game begins anew, and the display stays awake.
    static constexpr bool DEMO_MODE = false;

    /// The menu's first entry says whether the game begins or goes on.
    bool dynamicContinueText = false;
    Ref<Label> continueText;
    Ref<Label> consoleContinueText;
    bool isTouchMenu = true;
    std::string newGameTouchString = "ui.title.touch.begin";
    std::string continueTouchString = "ui.title.touch.continue";
    std::string newGameConsoleString = "ui.title.console.begin";
    std::string continueConsoleString = "ui.title.console.continue";
    std::string settingsString = "ui.settings";
    std::string exitGameString = "ui.title.exit";
    // Where the marks beside a label stand.
    float ROUGH_CHARACTER_WIDTH = 19;
    float selectorPadding = 40;
    Ref<Object> loadingIndicator;
    Ref<Object> settingsTouchButton;
    Ref<Object> exitTouchButton;
    Ref<Object> settingsControllerButton;
    /// What IsNewGame has found out, once it was asked.
    bool checkedNewGame = false;
    bool isNewGame = false;
    Ref<Object> titleScreenContainer;
    Ref<Object> settingsScreenContainer;
    /// The page that is there, or the one that is coming.
    Ref<Object> nextScreen;
    Ref<Object> touchMenu;
    Ref<Object> consoleMenu;
    Ref<MusicChunk> titleTheme;
    /// Played once a player who has talked with Alice in the final fight has seen the credits.
    Ref<MusicChunk> trueTitleTheme;
    /// False from the moment in which the player starts a game: the menu then does nothing more.
    bool canPlayMusic = true;
    Ref<CanvasRect> titleTransform;
    Ref<CanvasRect> continueTransform;
    Ref<Mixer> mixer;
    Ref<MixerSnapshot> normalSnapshot;
    Ref<SettingsUiController> settingsUiController;
    bool titleScreenShowing = true;
    Ref<Canvas> canvas;
    Ref<Label> settingsItemText;
    Ref<Label> quitItemText;

    void StartOrContinueGame();
    void OpenSettings();
    void ExitGame();
    /// Leads back from the settings.
    void ReturnToTitle();
    /// Does what the selected entry of the console menu says.
    void OnStartPressed();
    void ToggleScreens();
    void Continue();
    /// To be called after the save was deleted.
    void ReassessNewGame();
    /// Names all entries anew.
    void SetContinueText();
    bool IsNewGame();
    Ref<Canvas> GetCanvas();

    void FirstFrame() override;
    void Frame() override;

private:
    void PickMenu();
    void SetItemText(Ref<Label> label, const std::string& key);
    void PlaceOnScreen();
    void ResetMixer();
    /// The button that a label stands on.
    static Ref<Object> EntryOf(const Ref<Label>& label);
    void RepositionSelectors(Ref<Label> aText);
    static void ShowSelectors(const Ref<Label>& label);
    void SwitchTo(Ref<Object> screen);
    void TriggerContinueAnimation();
    Routine SelectContinueSoon();
    Routine SetContinueAsSelected();
    Routine PlayMusicSoon();
    Routine LoadGame();
};
