/*
 * Keeps a toggle, the stored choice and the visible mouse pointer in step, on desktop devices
 * alone.
 */
#include "game/interface/settings/SettingsItemShowCursor.h"

#include "engine/canvas/Toggle.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/save/SaveManager.h"

// Silent, so that showing the stored choice doesn't store it again and give a haptic pulse.
void SettingsItemShowCursor::Init() { toggle->SetOnSilently(SaveManager::GetShowCursor()); }
bool SettingsItemShowCursor::ShouldShowSetting() { return IsOnDesktop(); }

void SettingsItemShowCursor::OnSetCursorVisible(bool enable) {
    SaveManager::SetShowCursor(enable);
    Screen::ShowCursor(enable);
    PerformHaptic();
}

std::string SettingsItemShowCursor::GetTextDump() { return "Show Cursor: " + Text::From(SaveManager::GetShowCursor()); }

REGISTER_COMPONENT(SettingsItemShowCursor, FIELDS(toggle), OPERATIONS(OnSetCursorVisible))
