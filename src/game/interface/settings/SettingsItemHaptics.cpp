/*
 * Flips the stored haptics mode between 1 and 0 and shows it on a label. Init must fetch the three
 * texts before ShowText joins them, and ToggleHaptics calls ShowText again after saving the new
 * mode.
 */
#include "game/interface/settings/SettingsItemHaptics.h"

#include "engine/canvas/Label.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/input/HapticsController.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"

void SettingsItemHaptics::Init() {
    rootText = DialogManager::GetDialogFromKey("settings.haptics.root");
    enabledText = DialogManager::GetDialogFromKey("settings.enabled");
    disabledText = DialogManager::GetDialogFromKey("settings.disabled");
    ShowText();
}

void SettingsItemHaptics::ShowText() { hapticsToggleText->text = rootText + ": " + (SaveManager::GetHapticsEnabledMode() == 1 ? enabledText : disabledText); }

void SettingsItemHaptics::ToggleHaptics() {
    // Any mode but 1 counts as off, so a toggle then stores 1. The old state is kept here because
    // the save is overwritten before it is needed again.
    const bool isOn = SaveManager::GetHapticsEnabledMode() == 1;
    SaveManager::SetHapticsEnabledMode(isOn ? 0 : 1);
    if (isOn) HapticsController::CancelHaptics();
    HapticsController::RefreshHapticsEnabled();
    ShowText();
    PerformHaptic();
}

std::string SettingsItemHaptics::GetTextDump() { return "HapticsEnabledMode: " + Text::From(SaveManager::GetHapticsEnabledMode()); }

REGISTER_COMPONENT(SettingsItemHaptics, FIELDS(hapticsToggleText), OPERATIONS(ToggleHaptics))
