/*
 * Writes the slider's scale to the save and hands the same number to the game controller. A reset
 * moves the slider silently to the default scale and then calls OnHudScaleSet itself, so the
 * default is stored and applied like a chosen value.
 */
#include "game/interface/settings/SettingsItemHudScale.h"

#include "engine/canvas/Slider.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/scene/GameController.h"
#include "game/save/SaveManager.h"

void SettingsItemHudScale::Init() { hudScalingSlider->SetValueSilently(SaveManager::GetPlayerHudScaling()); }

void SettingsItemHudScale::OnHudScaleSet(float scale) {
    SaveManager::SetPlayerHudScaling(scale);
    GameController::SetPlayerHudScale(scale);
}

void SettingsItemHudScale::ResetHudScale() {
    const float scale = SaveManager::GetDefaultHudScaling();
    hudScalingSlider->SetValueSilently(scale);
    OnHudScaleSet(scale);
}

std::string SettingsItemHudScale::GetTextDump() { return "Hud Scaling: " + Text::From(SaveManager::GetPlayerHudScaling()); }

REGISTER_COMPONENT(SettingsItemHudScale, FIELDS(hudScalingSlider), OPERATIONS(OnHudScaleSet, ResetHudScale))
