/*
 * Translates between the slider and the stored offset, which have opposite signs: a slider at 30
 * stores -30, and Init negates the HUD's offset again to show it. Each change also marks the
 * offset as altered, which the orientation setting checks before it resets.
 */
#include "game/interface/settings/SettingsItemHudOffset.h"

#include "engine/canvas/Slider.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/scene/GameController.h"
#include "game/core/tools/GameTools.h"
#include "game/interface/hud/HudController.h"
#include "game/save/SaveManager.h"

void SettingsItemHudOffset::Init() { hudOffsetSlider->SetValueSilently(-HudController::GetYOffset()); }
bool SettingsItemHudOffset::ShouldShowSetting() { return GameTools::IsMobile() && !GameTools::IsTvos(); }

void SettingsItemHudOffset::OnHudOffsetSet(float offset) {
    SaveManager::SetPlayerHudOffset(-offset);
    SaveManager::SetPlayerHudOffsetAltered(true);
    GameController::RefreshHudOffset();
}

void SettingsItemHudOffset::ResetHudOffset() {
    hudOffsetSlider->SetValueSilently(-HudController::GetSafeYOffset());
    OnHudOffsetSet(-HudController::GetSafeYOffset());
    // Has to come last, since OnHudOffsetSet has just turned the mark on.
    SaveManager::SetPlayerHudOffsetAltered(false);
}

std::string SettingsItemHudOffset::GetTextDump() { return "HudOffset: " + Text::From(HudController::GetYOffset()); }

REGISTER_COMPONENT(SettingsItemHudOffset, FIELDS(hudOffsetSlider), OPERATIONS(OnHudOffsetSet, ResetHudOffset))
