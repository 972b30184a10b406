/*
 * Stores the player's choice of grey text and has the dialogs check it anew.
 */
#include "game/interface/settings/SettingsItemSmallText.h"

#include "engine/canvas/Toggle.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"

void SettingsItemSmallText::Init() { smallTextToggle->SetOnSilently(SaveManager::GetGrayTextEnabled()); }

void SettingsItemSmallText::OnEnableGrayText(bool enable) {
    // Stored before the refresh, so that dialogs looking the choice up again find the new one.
    SaveManager::SetGrayTextEnabled(enable);
    DialogManager::RefreshCheckGrayText();
    PerformHaptic();
}

std::string SettingsItemSmallText::GetTextDump() { return "GrayTextEnabled: " + Text::From(SaveManager::GetGrayTextEnabled()); }

REGISTER_COMPONENT(SettingsItemSmallText, FIELDS(smallTextToggle), OPERATIONS(OnEnableGrayText))
