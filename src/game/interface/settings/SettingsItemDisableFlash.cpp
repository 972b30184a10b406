/*
 * Ties a toggle to the saved flag that forbids screen flashes.
 */
#include "game/interface/settings/SettingsItemDisableFlash.h"

#include "engine/canvas/Toggle.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/save/SaveManager.h"

// Silently, so that filling in the stored state doesn't look like a choice of the player.
void SettingsItemDisableFlash::Init() { disableFlashToggle->SetOnSilently(SaveManager::GetScreenFlashDisabled()); }

void SettingsItemDisableFlash::OnDisableScreenFlash(bool enable) {
    SaveManager::SetScreenFlashDisabled(enable);
    // Gets no value passed, so the flag is saved first.
    ScreenEffects::CheckScreenFlashEnabled();
    PerformHaptic();
}

std::string SettingsItemDisableFlash::GetTextDump() { return "ScreenFlashDisabled: " + Text::From(SaveManager::GetScreenFlashDisabled()); }

REGISTER_COMPONENT(SettingsItemDisableFlash, FIELDS(disableFlashToggle), OPERATIONS(OnDisableScreenFlash))
