/*
 * Ties a toggle to the saved flag for colour curves and lets high contrast overrule it. While high
 * contrast is on, the toggle is on and locked.
 */
#include "game/interface/settings/SettingsItemDisableColorCurves.h"

#include "engine/canvas/Toggle.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/interface/settings/SettingsItemHighContrast.h"
#include "game/save/SaveManager.h"

void SettingsItemDisableColorCurves::Init() {
    colorCurveToggle->SetOnSilently(SaveManager::GetColorCurvesDisabled());
    colorCurveToggle->interactable = !SaveManager::GetHighContrastMode();
}

void SettingsItemDisableColorCurves::OnDisableColorCurves(bool disable) {
    SaveManager::SetColorCurvesDisabled(disable);
    ScreenEffects::ReinitializeColorCurves();
    PerformHaptic();
}

void SettingsItemDisableColorCurves::OnEnableHighContrast(bool enable) {
    // Not the silent setter that Init uses: listeners have to hear of this change, so that it can
    // be saved and shown. Switching high contrast off unlocks the toggle but leaves it on.
    if (enable) colorCurveToggle->SetOn(true);
    colorCurveToggle->interactable = !enable;
}

std::string SettingsItemDisableColorCurves::GetTextDump() { return "ColorCurvesDisabled: " + Text::From(SaveManager::GetColorCurvesDisabled()); }

REGISTER_COMPONENT(SettingsItemDisableColorCurves, FIELDS(highContrastSetting, colorCurveToggle), OPERATIONS(OnDisableColorCurves, OnEnableHighContrast))
