/*
 * Lets a slider edit one of two stored text sizes, picked by how the screen is held at that
 * moment. After a turn the slider has to be adjusted before it is moved, or a size meant for one
 * orientation is stored for the other.
 */
#include "game/interface/settings/SettingsItemTextScaling.h"

#include "engine/canvas/Slider.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/settings/SettingsUiController.h"
#include "game/save/SaveManager.h"

void SettingsItemTextScaling::Init() { AdjustTextScalingSlider(); }

void SettingsItemTextScaling::AdjustTextScalingSlider() {
    const bool isLandscape = GameTools::IsLandscape();
    // The limit goes first: a landscape size of 2.5 needs a slider that reaches 3, not the 2 left
    // from portrait.
    textScalingSlider->max = isLandscape ? SettingsUiController::landscapeMaxTextScale : SettingsUiController::portraitMaxTextScale;
    textScalingSlider->SetValueSilently(isLandscape ? SaveManager::GetPlayerTextScalingLandscape() : SaveManager::GetPlayerTextScaling());
}

void SettingsItemTextScaling::OnTextScaleSet(float scale) {
    if (GameTools::IsLandscape()) {
        SaveManager::SetPlayerTextScalingLandscape(scale);
    } else {
        SaveManager::SetPlayerTextScaling(scale);
    }
    DialogManager::RefreshPlayerScaleFactor();
}

void SettingsItemTextScaling::ResetTextScalingSlider() {
    // Not silent, unlike the adjusting, so that the slider can pass the default on to
    // OnTextScaleSet.
    textScalingSlider->SetValue(GameTools::IsLandscape() ? SettingsUiController::landscapeTextScaleDefault : SettingsUiController::portraitTextScaleDefault);
}

std::string SettingsItemTextScaling::GetTextDump() { return "TextScaling: " + Text::From(SaveManager::GetPlayerTextScaling()); }

REGISTER_COMPONENT(SettingsItemTextScaling, FIELDS(textScalingSlider), OPERATIONS(OnTextScaleSet, ResetTextScalingSlider, AdjustTextScalingSlider))
