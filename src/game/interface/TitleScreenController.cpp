/*
 * Runs the title menu and leads from it into a game. The first frame gives input to the menu,
 * words the continue button and starts the theme a second later. Starting a game passes once
 * through StartOrContinueGame, which hands over input and sound and leaves the choice of scene to
 * LoadGame. Both routines share canPlayMusic, which also tells whether a start is under way.
 */
#include "game/interface/TitleScreenController.h"

#include "engine/canvas/Label.h"
#include "engine/canvas/Selection.h"
#include "engine/core/Engine.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "engine/input/InputActions.h"
#include "game/core/AudioManager.h"
#include "game/core/GameSystem.h"
#include "game/core/HapticsController.h"
#include "game/core/MusicChunk.h"
#include "game/interface/HudController.h"
#include "game/save/SaveManager.h"

void TitleScreenController::FirstFrame() {
    actions->UseMap("UI");
    SetContinueText();
    // The label's parent is selected, not the label itself.
    if (continueText) Selection::Select(continueText->object->Parent());
    AudioManager::ClearAudioMixerSnapshot(0);
    // Quitting had hidden it.
    HudController::TitleScreenShowUi(true);
    PlayMusicSoon();
}

bool TitleScreenController::IsNewGame() const { return SaveManager::IsNewGame(); }

void TitleScreenController::SetContinueText() {
    if (continueText) continueText->text = IsNewGame() ? newGameConsoleString : continueConsoleString;
}

Routine TitleScreenController::PlayMusicSoon() {
    co_await Seconds(1);
    // Asked only after the wait, because the game may have been started within that second.
    if (canPlayMusic && titleTheme) titleTheme->Play();
}

void TitleScreenController::StartOrContinueGame() {
    // Once is enough: the music has been stopped by then.
    if (!std::exchange(canPlayMusic, false)) return;
    actions->UseMap("Player");
    AudioManager::FadeOutMusic(1);
    HapticsController::PerformHaptic(1.5f);
    GameSystem::StartPlaytime();
    if (loadingIndicator) Instantiate(loadingIndicator);
    LoadGame();
}

Routine TitleScreenController::LoadGame() {
    co_await EndOfFrame();
    // With the title at index 0 the game begins at index 1; a list of one scene fails the test
    // below.
    const auto next = static_cast<size_t>(Scenes::ActiveIndex() + 1);
    if (next >= Scenes::Names().size()) {
        Log::Error("game.yaml: the list of scenes ends with the title, so there is none for a game to begin with.");
        // Lets StartOrContinueGame pass its guard again, since nothing is being loaded.
        canPlayMusic = true;
        co_return;
    }
    const std::string first = Scenes::Names()[next];
    if (IsNewGame()) {
        // Wiping comes first, so that the intro mark and the scene written next belong to the new
        // save.
        GameSystem::WipeSaveData();
        // As long as no opening leads into the story, the game has begun with its first scene.
        SaveManager::FinishIntroPortal();
        SaveManager::SetCurrentScene(first);
        Scenes::LoadInBackground(first);
        co_return;
    }
    const std::string saved = SaveManager::PlayerIsDead() ? SaveManager::GetDeathSpawnScene() : SaveManager::GetCurrentSceneName();
    // A save that names the title itself is never loaded, as that would lead back here. A scene
    // that can't be loaded also falls through to the first one.
    if (saved != Scenes::ActiveName() && Scenes::LoadInBackground(saved)) co_return;
    Log::Warning("The save doesn't tell where the player is: \"" + saved + "\". He goes on where a new game begins.");
    SaveManager::SetCurrentScene(first);
    Scenes::LoadInBackground(first);
}

void TitleScreenController::ExitGame() { Engine::Quit(); }

REGISTER_COMPONENT(TitleScreenController, FIELDS(actions, continueText, newGameConsoleString, continueConsoleString, titleTheme, loadingIndicator),
                   OPERATIONS(StartOrContinueGame, ExitGame))
