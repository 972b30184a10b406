/*
 * Stores the contrast mode, then passes it on to the row for colour curves, if one is linked, and
 * has the screen effects set up their curves again. The save comes first, so whatever reads the
 * mode during those calls finds the new value.
 */
#include "game/interface/settings/SettingsItemHighContrast.h"

#include "engine/canvas/Toggle.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/interface/settings/SettingsItemDisableColorCurves.h"
#include "game/save/SaveManager.h"

void SettingsItemHighContrast::Init() { highContrastToggle->SetOnSilently(SaveManager::GetHighContrastMode()); }

void SettingsItemHighContrast::OnEnableHighContrast(bool enable) {
    SaveManager::SetHighContrastMode(enable);
    if (colorCurveSetting) colorCurveSetting->OnEnableHighContrast(enable);
    ScreenEffects::ReinitializeColorCurves();
    PerformHaptic();
}

std::string SettingsItemHighContrast::GetTextDump() { return "HighContrastMode: " + Text::From(SaveManager::GetHighContrastMode()); }

REGISTER_COMPONENT(SettingsItemHighContrast, FIELDS(highContrastToggle, colorCurveSetting), OPERATIONS(OnEnableHighContrast))
