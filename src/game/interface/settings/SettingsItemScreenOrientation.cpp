/*
 * Stores the chosen orientation, turns the screen and then updates what hangs on its shape: a
 * saved window size, the text scaling slider, the text scale and, some frames later, the offset of
 * the hearts. The dropdown's position is itself the raw value in the save.
 */
#include "game/interface/settings/SettingsItemScreenOrientation.h"

#include "engine/canvas/Dropdown.h"
#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/settings/SettingsItemHudOffset.h"
#include "game/interface/settings/SettingsItemTextScaling.h"
#include "game/save/SaveManager.h"

void SettingsItemScreenOrientation::Init() {
    if (!screenOrientation) return;
    // Init overwrites the options with texts, so the keys are set aside the first time. Without
    // that, a second Init would look up texts as if they were keys.
    if (keys.empty()) keys = screenOrientation->options;
    screenOrientation->options.clear();
    for (const std::string& key : keys) screenOrientation->options.push_back(DialogManager::GetDialogFromKey(key));
    screenOrientation->SetValueSilently(SaveManager::GetScreenOrientationRaw());
}

bool SettingsItemScreenOrientation::ShouldShowSetting() { return !GameTools::IsTvos() && !iosOnly; }

void SettingsItemScreenOrientation::OnScreenOrientationSet(int orientation) {
    SaveManager::SetScreenOrientationRaw(orientation);
    GameController::HandleScreenOrientationLogic();
    Screen::SetOrientation(SaveManager::GetScreenOrientation());
    if (SaveManager::GetResolutionWidth() > 0) {
        // Or the next start would lay the window down again.
        SaveManager::SetResolutionWidth(Screen::Width());
        SaveManager::SetResolutionHeight(Screen::Height());
    }
    if (textScalingSetting) textScalingSetting->AdjustTextScalingSlider();
    DialogManager::RefreshPlayerScaleFactor();
    ResetHudOffsetSoon();
    PerformHaptic();
}

Routine SettingsItemScreenOrientation::ResetHudOffsetSoon() {
    // The screen has turned by then.
    for (int i = 0; i < 3; ++i) co_await EndOfFrame();
    // An offset the player has set himself is kept. ResetHudOffset leaves the altered mark off, so
    // the next turn can adjust it again.
    if (hudOffsetSetting && !SaveManager::GetPlayerHudOffsetAltered()) hudOffsetSetting->ResetHudOffset();
}

bool SettingsItemScreenOrientation::CancelPressed() { return CloseList(screenOrientation); }

std::string SettingsItemScreenOrientation::GetTextDump() {
    // Indexed by the orientation's number, so 3 gives LandscapeLeft and 0 gives an empty name.
    // Values have to stay within 0 to 4.
    static constexpr const char* names[] = {"", "Portrait", "PortraitUpsideDown", "LandscapeLeft", "LandscapeRight"};
    return std::string("ScreenOrientation: ") + names[static_cast<int>(SaveManager::GetScreenOrientation())];
}

REGISTER_COMPONENT(SettingsItemScreenOrientation, FIELDS(textScalingSetting, hudOffsetSetting, screenOrientation, iosOnly), OPERATIONS(OnScreenOrientationSet))
