/*
 * Ties a toggle, shown on desktops only, to the saved fullscreen flag, and switches the screen
 * along with it.
 */
#include "game/interface/settings/SettingsItemFullscreen.h"

#include "engine/canvas/Toggle.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/save/SaveManager.h"

// Shows the saved flag, not the window's present state, and does so without telling listeners.
void SettingsItemFullscreen::Init() { fullscreenToggle->SetOnSilently(SaveManager::GetFullscreen()); }
bool SettingsItemFullscreen::ShouldShowSetting() { return IsOnDesktop(); }

void SettingsItemFullscreen::OnEnableFullscreen(bool enable) {
    SaveManager::SetFullscreen(enable);
    Screen::SetFullScreen(enable);
    PerformHaptic();
}

std::string SettingsItemFullscreen::GetTextDump() { return "Fullscreen: " + Text::From(SaveManager::GetFullscreen()); }

REGISTER_COMPONENT(SettingsItemFullscreen, FIELDS(fullscreenToggle), OPERATIONS(OnEnableFullscreen))
