/*
 * Runs the pause menu: Pause holds the game's time, lowers the volume and hands input to the menu,
 * and CloseMenu undoes this except for the volume. UnPause and OnQuit both close through
 * CloseMenu. While the menu is open, Frame keeps an entry selected for players without touch. The
 * static methods reach the present scene's menu through `me`, which FirstFrame sets, and do
 * nothing while it is empty.
 */
#include "game/interface/screens/PauseController.h"

#include "engine/audio/AudioClip.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Selection.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/platform/Text.h"
#include "game/core/input/HapticsController.h"
#include "game/core/input/PlayerInputController.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"

void PauseController::FirstFrame() {
    me = this;
    ShowTexts();
}

// Again whenever the menu comes back: the player may have chosen another language.
void PauseController::ShowTexts() {
    titleText->text = DialogManager::GetDialogFromKey("ui.paused");
    resumeText->text = DialogManager::GetDialogFromKey("ui.resume");
    settingsText->text = DialogManager::GetDialogFromKey("ui.settings");
    quitNormalString = DialogManager::GetDialogFromKey("ui.quitToTitle");
    quitConfirmString = DialogManager::GetDialogFromKey("ui.buttonConfirm");
    // Writes the quit label again from the strings just fetched, without changing whether the
    // player is being asked to confirm.
    SetConfirmQuit(confirmQuit);
}

void PauseController::Destroyed() {
    // A scene may end while its menu is open; the next one isn't paused.
    isPaused = false;
    SetPauseVolume(0);
}

void PauseController::Pause(bool quiet) {
    // A second Pause would read the input mode that the first one set, and liesOverMenu would then
    // be wrong on closing.
    if (isPaused || GameController::IsLeaving()) return;
    HapticsController::CancelHaptics();
    timeHold.Hold();
    if (!quiet) AudioManager::PlaySound(pauseSound, 1);
    SetPauseVolume(-15);
    content->SetActive(true);
    SelectFirst();
    // Set after SelectFirst, because OnButtonHighlight plays its sound as soon as this is true.
    isPaused = true;
    const Ref<PlayerInputController> input = GameController::playerInputController;
    // Must be read before the switch to the UI map on the next line, so that it tells what was in
    // use before the pause. Without an input controller it is false, and CloseMenu then turns the
    // UI map off.
    liesOverMenu = input && input->isInUiMode;
    GameController::SetUiActionMap(true);
    GameSystem::SavePlaytimeInSeconds();
}

void PauseController::UnPause() {
    if (!isPaused) return;
    CloseMenu();
    AudioManager::PlaySound(pauseSound, 1);
    SetPauseVolume(0);
}

void PauseController::TogglePause() { isPaused ? UnPause() : Pause(false); }

void PauseController::CloseMenu() {
    isPaused = false;
    SetConfirmQuit(false);
    timeHold.Release();
    content->SetActive(false);
    GameController::SetUiActionMap(liesOverMenu);
    // The time in the menu isn't play.
    GameSystem::StartPlaytime();
}

void PauseController::SetPauseVolume(float aVolume) { AudioManager::SetCustomParameter("pauseVolume", aVolume); }

// The menu

void PauseController::OpenSettings() {
    AudioManager::PlaySound(selectSound);
    GameController::OpenSettings(true);
}

void PauseController::OnQuit() {
    AudioManager::PlaySound(selectSound);
    if (!confirmQuit) return SetConfirmQuit(true);
    // Releases the time and the input before the scene is left. The volume isn't touched here;
    // Destroyed sets it back to 0.
    CloseMenu();
    GameController::QuitToTitle();
}

void PauseController::SetConfirmQuit(bool confirm) {
    confirmQuit = confirm;
    quitText->text = confirm ? quitConfirmString : quitNormalString;
}

void PauseController::OnButtonHighlight() {
    // While the menu opens, it selects its first entry by itself: that makes no sound.
    if (isPaused) AudioManager::PlaySound(touchSound);
    // Moving to another entry withdraws the question, so a later press on quit has to ask again.
    if (Selection::Current() != quitTextButton->object) SetConfirmQuit(false);
}

void PauseController::SelectFirst() {
    if (!me) return;
    me->ShowTexts();
    me->lastSelectedObject = me->resumeTextButton->object;
    Selection::Select(me->lastSelectedObject);
}

void PauseController::Frame() {
    // The settings opened from here have a selection of their own, which KeepSelection would pull
    // back to this menu.
    if (isPaused && !GameController::settingsOpen) KeepSelection();
}

void PauseController::KeepSelection() {
    if (!lastSelectedObject) lastSelectedObject = resumeTextButton->object;
    const auto isSelected = [](const Ref<Button>& button) { return button->IsSelected(); };
    // A finger needs no selection; keys and gamepad would be lost without one.
    const bool byTouch = VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Touch;
    if (!byTouch && !isSelected(resumeTextButton) && !isSelected(settingsTextButton) && !isSelected(quitTextButton)) Selection::Select(lastSelectedObject);
    // Remembers the entry for the next frame. By touch this may be empty; the first line of this
    // method then makes the resume button the one to return to, should the player change to keys.
    lastSelectedObject = Selection::Current();
}

// The pictures beside it

void PauseController::SetCherub(const std::string& aId) {
    if (me) me->SystemSetCherub(aId);
}

void PauseController::SystemSetCherub(const std::string& aId) {
    for (const Cherub& each : cherubs) {
        // The search doesn't stop at a match, so of two entries with the same id the later one is
        // shown.
        if (Text::ToLower(each.id) == Text::ToLower(aId)) ShowCherub(each.sprite);
    }
}

void PauseController::ResetCherub() {
    if (me) me->SystemResetCherub();
}

void PauseController::SystemResetCherub() { ShowCherub(originalCherub); }

void PauseController::ResetCherubLater(float aSeconds) {
    if (me) me->SystemResetCherubLater(aSeconds);
}

void PauseController::SystemResetCherubLater(float aSeconds) {
    // Goes through the static method, so it is the menu present when the time is up that changes.
    // A SetCherub during the wait doesn't cancel it: the usual pictures still come back.
    After(resetCherubCoroutine, aSeconds, [] { ResetCherub(); });
}

void PauseController::ShowCherub(Ref<Sprite> sprite) {
    leftCherub->sprite = sprite;
    rightCherub->sprite = sprite;
}

REGISTER_RECORD(PauseController::Cherub, FIELDS(id, sprite))
REGISTER_COMPONENT(PauseController,
                   FIELDS(content, titleText, resumeText, settingsText, quitText, resumeTextButton, settingsTextButton, quitTextButton, pauseSound, touchSound,
                          selectSound, leftCherub, rightCherub, originalCherub, cherubs),
                   OPERATIONS(UnPause, OpenSettings, OnQuit, OnButtonHighlight))
