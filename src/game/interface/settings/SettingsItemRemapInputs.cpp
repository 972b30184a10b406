/*
 * Opens and closes the window for keys or buttons, and carries the player's overrides from the
 * save to the input asset and back. Init loads them, the RebindButton objects are refreshed from
 * here, and HideRemapWindow has them copied to the menu actions and stored. ResetRebinds itself
 * saves nothing, so a reset is stored when the window closes. The deadzone takes a shorter way and
 * is saved directly in OnJoystickDeadzoneSet.
 */
#include "game/interface/settings/SettingsItemRemapInputs.h"

#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Selection.h"
#include "engine/canvas/Slider.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/input/Input.h"
#include "engine/input/InputActions.h"
#include "engine/platform/Text.h"
#include "game/core/input/PlayerInputController.h"
#include "game/interface/settings/RebindButton.h"
#include "game/save/SaveManager.h"

void SettingsItemRemapInputs::Init() {
    // Both sliders show the same stored deadzone, and either may be missing.
    for (const Ref<Slider>& each : {keybaordDeadzoneSlider, joystickDeadzoneSlider}) {
        if (each) each->SetValueSilently(SaveManager::GetPlayerJoystickDeadzone());
    }
    playerInputAsset->LoadOverrides(SaveManager::GetPlayerRebinds());
}

// After a window was closed at 12.0 seconds, a press at 12.2 is ignored and one at 12.3 opens it.
// The input scheme in use at this moment decides which of the two windows is shown.
void SettingsItemRemapInputs::ShowRemapWindow() {
    // The press that has closed a window would open it again.
    if (Clock::RealTime() - lastOpenTime <= 0.25f) return;
    const bool isKeyboard = Text::ToLower(Input::CurrentScheme()).find("keyboard") != std::string::npos;
    currentFirstItem = isKeyboard ? keyboardWindowFirstItem : controllerWindowFirstItem;
    normalReturnButton->SetActive(false);
    GetScrollRect()->object->SetActive(false);
    remapMenuButton->SetActive(false);
    (isKeyboard ? keyboardRemapMenu : controllerRemapMenu)->SetActive(true);
    Selection::Clear();
    Selection::Select(currentFirstItem);
    RefreshRebinds();
    PerformHaptic();
}

// Also called by OnClose, when no window need be open, so it switches both off without asking
// which one was shown.
void SettingsItemRemapInputs::HideRemapWindow() {
    lastOpenTime = Clock::RealTime();
    normalReturnButton->SetActive(true);
    GetScrollRect()->object->SetActive(true);
    remapMenuButton->SetActive(true);
    // Switching these off also ends a button's wait for a key.
    keyboardRemapMenu->SetActive(false);
    controllerRemapMenu->SetActive(false);
    UpdateRebindConstrictions(true);
    Selection::Clear();
    Selection::Select(remapMenuButton);
    PerformHaptic();
}

void SettingsItemRemapInputs::UpdateRebindConstrictions(bool force) {
    if (!force) return;
    Log::Message("UpdateRebindConstrictions");
    // What has been taken back for playing is taken back for the menus, too.
    for (const char* const uiAction : {"Navigate", "Submit", "Cancel", "UiPause"}) {
        const int count = static_cast<int>(playerInputAsset->Bindings(uiAction).size());
        // An empty override counts as none in ApplyUiBindings. Clearing happens once up front
        // because three of the calls below add to Navigate, and clearing inside them would wipe
        // out what the one before had set.
        for (int i = 0; i < count; ++i) playerInputAsset->Override(uiAction, i, "");
    }
    ApplyUiBindings("Navigate", "Move");
    ApplyUiBindings("Navigate", "UiForward");
    ApplyUiBindings("Navigate", "UiBackward");
    ApplyUiBindings("Submit", "Action");
    ApplyUiBindings("Cancel", "Roll");
    ApplyUiBindings("UiPause", "Pause");
    SaveManager::SetPlayerRebinds(playerInputAsset->SaveOverrides());
}

// Finds the menu bindings that share the original path of a changed one. If Action moves from
// space to E, a Submit binding on space goes to E too, while one on enter stays. Unchanged
// bindings are skipped, which leaves the menu on its own defaults.
void SettingsItemRemapInputs::ApplyUiBindings(const std::string& uiAction, const std::string& playerAction) {
    for (const InputBinding& chosen : playerInputAsset->Bindings(playerAction)) {
        if (chosen.overridePath.empty()) continue;
        const int count = static_cast<int>(playerInputAsset->Bindings(uiAction).size());
        for (int i = 0; i < count; ++i) {
            if (playerInputAsset->Bindings(uiAction)[static_cast<size_t>(i)].path == chosen.path) playerInputAsset->Override(uiAction, i, chosen.overridePath);
        }
    }
}

void SettingsItemRemapInputs::ResetRebinds() {
    playerInputAsset->RemoveOverrides();
    RefreshRebinds();
    PerformHaptic();
}

void SettingsItemRemapInputs::RefreshRebinds() {
    for (const Ref<RebindButton>& each : GetRebinds()) each->Refresh();
}

const std::vector<Ref<RebindButton>>& SettingsItemRemapInputs::GetRebinds() {
    // Kept once any are found, so buttons added below the root later wouldn't be refreshed.
    if (rebinds.empty()) rebinds = remapWindowRoot->GetAllBelow<RebindButton>(true);
    return rebinds;
}

void SettingsItemRemapInputs::OnJoystickDeadzoneSet(float value) {
    SaveManager::SetPlayerJoystickDeadzone(value);
    PlayerInputController::RefreshDeadzone();
}

bool SettingsItemRemapInputs::CancelPressed() {
    // From the keyboard's window the same key leads out of the settings.
    if (!controllerRemapMenu || !controllerRemapMenu->IsActiveInScene()) return false;
    HideRemapWindow();
    return true;
}

std::string SettingsItemRemapInputs::GetTextDump() {
    std::string devices;
    for (const std::string& each : Input::CurrentDevices()) devices += each + " ";
    return "Controllers: " + devices + "\nJoystick Deadzone: " + Text::From(SaveManager::GetPlayerJoystickDeadzone());
}

REGISTER_COMPONENT(SettingsItemRemapInputs,
                   FIELDS(remapWindowRoot, remapMenuButton, keyboardRemapMenu, controllerRemapMenu, keyboardWindowFirstItem, controllerWindowFirstItem,
                          playerInputAsset, normalReturnButton, keybaordDeadzoneSlider, joystickDeadzoneSlider),
                   OPERATIONS(ShowRemapWindow, HideRemapWindow, OnJoystickDeadzoneSet, ResetRebinds))
