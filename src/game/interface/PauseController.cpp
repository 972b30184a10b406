/*
 * Pausing holds the time, lowers the sound, shows the menu and gives the controls to it. CloseMenu
 * takes most of this back for both UnPause and OnQuit, but leaves the volume to its callers and to
 * Destroyed. The static isPaused keeps a second Pause or UnPause from doing anything.
 */
#include "game/interface/PauseController.h"

#include "engine/audio/AudioClip.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Selection.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "game/core/AudioManager.h"
#include "game/core/GameController.h"
#include "game/core/GameSystem.h"
#include "game/core/HapticsController.h"

static const StartValues startValues(PauseController::isPaused);

namespace {
/// In decibels: the game can still be heard behind the menu.
void SetPauseVolume(float volume) { AudioManager::SetCustomParameter("pauseVolume", volume); }
}

void PauseController::FirstFrame() { me = this; }

void PauseController::Destroyed() {
    // A scene may end while its menu is open; the next one isn't paused.
    isPaused = false;
    SetPauseVolume(0);
}

void PauseController::Pause(bool quiet) {
    // While the game is leaving, the menu must not open any more.
    if (isPaused || GameController::IsLeaving()) return;
    isPaused = true;
    HapticsController::CancelHaptics();
    timeHold.Hold();
    if (!quiet) AudioManager::PlaySound(pauseSound, 1);
    SetPauseVolume(-15);
    content->SetActive(true);
    GameController::SetUiActionMap(true);
    SelectFirst();
    // Stores the playtime reached so far; CloseMenu starts the count again.
    GameSystem::SavePlaytimeInSeconds();
}

void PauseController::UnPause() {
    if (!isPaused) return;
    CloseMenu();
    AudioManager::PlaySound(pauseSound, 1);
    SetPauseVolume(0);
}

void PauseController::TogglePause() { isPaused ? UnPause() : Pause(false); }

void PauseController::OnQuit() {
    // Ends the pause before leaving, without the sound. The volume stays low until Destroyed
    // resets it.
    CloseMenu();
    GameController::QuitToTitle();
}

void PauseController::CloseMenu() {
    isPaused = false;
    timeHold.Release();
    content->SetActive(false);
    GameController::SetUiActionMap(false);
    // The time in the menu isn't play.
    GameSystem::StartPlaytime();
}

void PauseController::SelectFirst() {
    // Before the first frame of a controller there is no menu to select in, and nothing happens.
    if (me) Selection::Select(me->resumeTextButton->object);
}

REGISTER_COMPONENT(PauseController, FIELDS(content, resumeTextButton, pauseSound), OPERATIONS(UnPause, OnQuit))
