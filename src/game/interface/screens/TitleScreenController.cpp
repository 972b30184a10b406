/*
 * Runs the title screen, from choosing the touch or console menu to loading the scene where play
 * begins. Starting a game only fades the music and sets off an animation; the loading is in
 * Continue, which is registered as an operation. Changing pages is split likewise: SwitchTo notes
 * the wanted page in nextScreen, and ToggleScreens later swaps the containers by it. canPlayMusic
 * is shared by all this: once false, a game is starting, and further starts, the settings and the
 * theme are held back.
 */
#include "game/interface/screens/TitleScreenController.h"

#include "engine/animation/Animator.h"
#include "engine/audio/Mixer.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Control.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Selection.h"
#include "engine/core/Engine.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Text.h"
#include "game/core/input/HapticsController.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/NextScene.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/settings/SettingsUiController.h"
#include "game/save/SaveManager.h"

void TitleScreenController::FirstFrame() {
    // Whoever was speaking when the player quit has nothing more to say.
    DialogManager::dialogQueue.clear();
    // Comes before SetContinueText, which needs isTouchMenu and the right continueText.
    PickMenu();
    SetContinueText();
    Selection::Clear();
    SelectContinueSoon();
    PlayMusicSoon();
    PlaceOnScreen();
    ResetMixer();
    Input::PauseRumble();
    Screen::Changed().Add(this, &TitleScreenController::PlaceOnScreen);
}

void TitleScreenController::PickMenu() {
    isTouchMenu = VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Touch;
    if (isTouchMenu) {
        if (consoleMenu) consoleMenu->Destroy();
        // Phones have a way of their own to leave a game.
        if (exitTouchButton && GameTools::IsMobile()) exitTouchButton->SetActive(false);
        return;
    }
    // The menu that isn't used is destroyed, so this choice holds for as long as the scene lasts.
    if (touchMenu) touchMenu->Destroy();
    if (consoleMenu) consoleMenu->SetActive(true);
    if (settingsTouchButton) settingsTouchButton->SetActive(false);
    // From here on the code for selecting, marking and starting works on the console's label
    // through the same field.
    continueText = consoleContinueText;
}

void TitleScreenController::SetContinueText() {
    if (!continueText) return;
    // Without this flag the label keeps the text it has, but its marks are still placed to fit.
    if (dynamicContinueText) {
        const std::string& begin = isTouchMenu ? newGameTouchString : newGameConsoleString;
        const std::string& goOn = isTouchMenu ? continueTouchString : continueConsoleString;
        continueText->text = DialogManager::GetDialogFromKey(IsNewGame() ? begin : goOn);
    }
    RepositionSelectors(continueText);
    SetItemText(settingsItemText, settingsString);
    SetItemText(quitItemText, exitGameString);
}

void TitleScreenController::SetItemText(Ref<Label> label, const std::string& key) {
    if (!label) return;
    label->text = DialogManager::GetDialogFromKey(key);
    RepositionSelectors(label);
}

void TitleScreenController::ReassessNewGame() {
    // Drops the remembered answer, so that IsNewGame asks the save again while the text is being
    // set.
    checkedNewGame = false;
    SetContinueText();
}

bool TitleScreenController::IsNewGame() {
    if (DEMO_MODE) return true;
    // The save is asked on the first call only; the exchange marks that as done, and later calls
    // return the stored answer.
    if (!std::exchange(checkedNewGame, true)) isNewGame = SaveManager::IsNewGame();
    return isNewGame;
}

void TitleScreenController::PlaceOnScreen() {
    if (!GetCanvas()) return;
    // Dividing by the scale factor turns pixels into canvas units. A screen 1080 high at a factor
    // of 2 gives 540, so the title is placed at -180 and the continue entry at 135.
    const float height = static_cast<float>(Screen::Height()) / canvas->ScaleFactor();
    if (titleTransform) titleTransform->SetAnchored({0, height / -3});
    if (continueTransform) continueTransform->SetAnchored({0, height * 0.25f});
}

void TitleScreenController::ResetMixer() {
    // The mixer's values outlast a scene, so what a game changed is set back here, while the
    // player's own volumes come from the save.
    if (mixer) {
        mixer->SetParameter("pauseVolume", 0);
        mixer->SetParameter("MusicVol", 0);
        mixer->SetParameter("riffPitch", 1);
        mixer->SetParameter("playerMusicVolume", SaveManager::GetPlayerMusicVolume());
        mixer->SetParameter("playerSfxVolume", SaveManager::GetPlayerSfxVolume());
    }
    if (normalSnapshot) normalSnapshot->TransitionTo(0);
}

Ref<Canvas> TitleScreenController::GetCanvas() {
    if (!canvas) canvas = Get<Canvas>();
    return canvas;
}

// The marks beside the selected entry

void TitleScreenController::RepositionSelectors(Ref<Label> aText) {
    int padding = 0;
    // A language can bring its own padding as a text; if that isn't a number, selectorPadding is
    // used.
    const bool hasOwn = Text::ParseInt(Text::Trim(DialogManager::GetDialogFromKey("ui.title.selectorPadding")), padding);
    const float letters = static_cast<float>(Text::Characters(aText->text).size());
    // Half the estimated width of the text plus the padding. With a padding of 20, a character
    // width of 10 and 8 characters this is 20 + 10 * 8 * 0.5 = 60, and the marks go to 60 and -60.
    const float gap = (hasOwn ? static_cast<float>(padding) : selectorPadding) + ROUGH_CHARACTER_WIDTH * letters * 0.5f;
    const auto place = [&](const char* mark, float x) {
        const Ref<Object> found = aText->object->Child(mark);
        if (!found) return;
        const Ref<CanvasRect> rect = found->Get<CanvasRect>();
        rect->SetAnchored({x, rect->Anchored().y});
    };
    place("Selectors/LeftSelector", gap);
    place("Selectors/RightSelector", -gap);
}

Ref<Object> TitleScreenController::EntryOf(const Ref<Label>& label) {
    // The selection holds the control around a label and not the label itself, so comparisons with
    // Selection::Current need this object.
    const Ref<Control> entry = label ? label->object->GetAbove<Control>() : nullptr;
    return entry ? entry->object : nullptr;
}

void TitleScreenController::ShowSelectors(const Ref<Label>& label) {
    const Ref<Object> marks = label ? label->object->Child("Selectors") : nullptr;
    if (marks) marks->SetActive(Selection::Current() == EntryOf(label));
}

Routine TitleScreenController::SelectContinueSoon() {
    for (int i = 0; i < 2; ++i) co_await EndOfFrame();
    co_await Seconds(2);
    // A player who was quicker has selected an entry himself.
    if (!Selection::Current()) Selection::Select(EntryOf(continueText));
}

Routine TitleScreenController::SetContinueAsSelected() {
    for (int i = 0; i < 2; ++i) co_await EndOfFrame();
    // Unlike SelectContinueSoon, this replaces whatever is selected, as it follows a change of
    // page.
    Selection::Select(EntryOf(continueText));
}

void TitleScreenController::Frame() {
    // Checked each frame, so the marks follow the selection however it was changed.
    for (const Ref<Label>& each : {continueText, settingsItemText, quitItemText}) ShowSelectors(each);
    if (!VirtualInput::GetButtonDown("ControllerAction") && !VirtualInput::GetButtonDown("Action")) return;
    // With the touch menu, a press of an action button starts the game whatever is selected,
    // except on the settings button.
    if (titleScreenShowing && isTouchMenu && Selection::Current() != settingsTouchButton) StartOrContinueGame();
    // Whoever is quicker than the menu sees that it has heard him.
    if (titleScreenShowing && !isTouchMenu && !Selection::Current()) Selection::Select(EntryOf(continueText));
    if (VirtualInput::GetButtonDown("ControllerAction")) VirtualInput::SetInputToController();
}

void TitleScreenController::OnStartPressed() {
    // The first check matters while nextScreen is still empty: an unset settings container would
    // otherwise compare equal to it.
    if (nextScreen && nextScreen == settingsScreenContainer) return ReturnToTitle();
    const Ref<Object> chosen = Selection::Current();
    if (!chosen) return;
    if (chosen == EntryOf(continueText)) StartOrContinueGame();
    else if (chosen == settingsControllerButton) OpenSettings();
    else if (chosen == EntryOf(quitItemText)) ExitGame();
}

// Into the game

void TitleScreenController::StartOrContinueGame() {
    // The game is starting already.
    if (!canPlayMusic) return;
    // A demo begins each time without a save or preferences from the player before.
    if (DEMO_MODE) {
        SaveManager::ClearSaveData();
        Preferences::DeleteAll();
        Screen::SetSleepTimeout(-1);
    }
    TriggerContinueAnimation();
    HapticsController::PerformHaptic(1.5f);
}

void TitleScreenController::TriggerContinueAnimation() {
    // Cleared at once, so that a second press during the animation does nothing and PlayMusicSoon
    // doesn't start the theme after the fade.
    canPlayMusic = false;
    AudioManager::FadeOutMusic(1);
    Get<Animator>()->SetTrigger("continue");
}

void TitleScreenController::Continue() {
    GameSystem::StartPlaytime();
    // LoadGame waits for the end of the frame first, so the indicator below is created before the
    // loading begins.
    LoadGame();
    if (loadingIndicator) Instantiate(loadingIndicator);
}

Routine TitleScreenController::LoadGame() {
    co_await EndOfFrame();
    // The scene after the title is where a new game begins: with the title at index 1 it is index
    // 2, and the list needs at least three names.
    const auto next = static_cast<size_t>(Scenes::ActiveIndex() + 1);
    if (next >= Scenes::Names().size()) {
        Log::Error("game.yaml: the list of scenes ends with the title, so there is none for a game to begin with.");
        // Allows another start, since this one has led nowhere.
        canPlayMusic = true;
        co_return;
    }
    const std::string first = Scenes::Names()[next];
    if (IsNewGame()) {
        GameSystem::WipeSaveData();
        // Written after the wipe, so that the fresh save keeps its starting scene.
        SaveManager::SetCurrentScene(first);
        NextScene::Load(first);
        co_return;
    }
    const std::string saved = SaveManager::PlayerIsDead() ? SaveManager::GetDeathSpawnScene() : SaveManager::GetCurrentSceneName();
    // A save that names the title itself would only lead back here, so it isn't loaded and the
    // first scene is used instead.
    if (saved != Scenes::ActiveName()) {
        const Ref<SceneLoad> load = Scenes::LoadInBackground(saved);
        // The reference becomes empty when the load is over. If it succeeded, this scene is
        // replaced and the lines below aren't reached.
        co_await Until([load] { return !load; });
    }
    // Still here: there is no such scene, or it can't be read.
    Log::Warning("The save leads to a place that can't be entered: \"" + saved + "\". The player goes on where a new game begins.");
    // Corrects the place in the save, so the next start doesn't fail the same way. Nothing is
    // wiped on this path.
    SaveManager::SetCurrentScene(first);
    NextScene::Load(first);
}

void TitleScreenController::ExitGame() { Engine::Quit(); }

// The settings' page

void TitleScreenController::OpenSettings() {
    if (!canPlayMusic) return;
    SwitchTo(settingsScreenContainer);
    HapticsController::PerformHaptic(0.5f);
}

void TitleScreenController::ReturnToTitle() {
    // Once the title is the target, asking again would only restart the animation.
    if (nextScreen == titleScreenContainer) return;
    PlaceOnScreen();
    SwitchTo(titleScreenContainer);
    SetContinueAsSelected();
}

void TitleScreenController::SwitchTo(Ref<Object> screen) {
    nextScreen = screen;
    Get<Animator>()->CrossFade("TitleScreenSwitchScreens");
}

void TitleScreenController::ToggleScreens() {
    const bool toTitle = nextScreen == titleScreenContainer;
    // Has to run while the settings' page is still active, before its container is turned off.
    if (toTitle && settingsUiController) settingsUiController->PreCloseProcess();
    titleScreenContainer->SetActive(toTitle);
    settingsScreenContainer->SetActive(!toTitle);
    titleScreenShowing = toTitle;
    // ReturnToTitle has asked for this already, but the title's container may have been inactive
    // then; now it is on.
    if (toTitle) SetContinueAsSelected();
}

Routine TitleScreenController::PlayMusicSoon() {
    co_await Seconds(1);
    // The player may have started a game during that second, and its fade would then be followed
    // by the theme.
    if (!canPlayMusic) co_return;
    // The other theme needs both its music and the save's consent; failing either, the usual one
    // plays.
    const Ref<MusicChunk> theme = trueTitleTheme && SaveManager::IsPlayTrueTitleTheme() ? trueTitleTheme : titleTheme;
    if (theme) theme->Play();
}

REGISTER_COMPONENT(TitleScreenController,
                   FIELDS(dynamicContinueText, continueText, consoleContinueText, newGameTouchString, continueTouchString, newGameConsoleString,
                          continueConsoleString, settingsString, exitGameString, ROUGH_CHARACTER_WIDTH, selectorPadding, loadingIndicator, settingsTouchButton,
                          exitTouchButton, settingsControllerButton, titleScreenContainer, settingsScreenContainer, touchMenu, consoleMenu, titleTheme,
                          trueTitleTheme, titleTransform, continueTransform, mixer, normalSnapshot, settingsUiController, settingsItemText, quitItemText),
                   OPERATIONS(StartOrContinueGame, OpenSettings, ExitGame, ReturnToTitle, OnStartPressed, ToggleScreens, Continue))
