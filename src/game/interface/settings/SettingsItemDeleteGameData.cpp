/*
 * Runs the window for wiping the save. Showing it hides the list and the return button, and hiding
 * it brings both back. The final button works only while OnUnderstandDeleteGame has enabled it,
 * and locks itself again after the deletion.
 */
#include "game/interface/settings/SettingsItemDeleteGameData.h"

#include "engine/audio/AudioClip.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Selection.h"
#include "engine/data/Register.h"
#include "game/core/input/HapticsController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/screens/TitleScreenController.h"

void SettingsItemDeleteGameData::ShowDeleteGameWindow() {
    normalReturnButton->SetActive(false);
    // The list is hidden with all its rows, so the selection has to move to an entry in the
    // window.
    GetScrollRect()->object->SetActive(false);
    deleteGameWindow->SetActive(true);
    Selection::Clear();
    Selection::Select(deleteGameFirstSetting);
    PerformHaptic();
}

// Also runs from OnClose, whether or not the window is open, so it sets fixed states instead of
// flipping them.
void SettingsItemDeleteGameData::HideDeleteGameWindow() {
    normalReturnButton->SetActive(true);
    GetScrollRect()->object->SetActive(true);
    deleteGameWindow->SetActive(false);
    Selection::Select(deleteGameMainMenuButton);
    PerformHaptic();
}

// True means that the cancel was used up by closing the window; false leaves it to the caller.
bool SettingsItemDeleteGameData::CancelPressed() {
    if (!deleteGameWindow || !deleteGameWindow->IsActiveInScene()) return false;
    HideDeleteGameWindow();
    return true;
}

void SettingsItemDeleteGameData::OnUnderstandDeleteGame(bool enable) {
    deleteGameFinalButton->interactable = enable;
    PerformHaptic();
}

void SettingsItemDeleteGameData::DeleteAllGameData() {
    // With the values of a new save: without them the next start would take this for a new device and forget its settings.
    GameSystem::WipeSaveData();
    deleteGameFinalButtonText->text = DialogManager::GetDialogFromKey("settings.deleteGameData.deleted");
    // The title screen remembers whether the game is new, so it must ask again after the wipe.
    // Without a title screen there is nothing to update.
    if (const Ref<TitleScreenController> title = GetTitleScreenContainer()) title->ReassessNewGame();
    AudioManager::PlaySound(deleteGameDataSound);
    // Locked against a second press, which is why the selection then moves away from it.
    deleteGameFinalButton->interactable = false;
    Selection::Clear();
    Selection::Select(deleteGameFirstSetting);
    deleteGameFinalButton->tints.disabled = {0, 0, 0, 1};
    HapticsController::PerformPlayerDeathHaptics();
}

REGISTER_COMPONENT(SettingsItemDeleteGameData,
                   FIELDS(settingEnabled, deleteGameWindow, deleteGameFirstSetting, deleteGameMainMenuButton, deleteGameFinalButton, deleteGameFinalButtonText,
                          deleteGameDataSound, normalReturnButton),
                   OPERATIONS(ShowDeleteGameWindow, HideDeleteGameWindow, OnUnderstandDeleteGame, DeleteAllGameData))
