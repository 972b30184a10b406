/*
 * Ties a slider to the saved cap on camera shake, and has the camera take over a new value at
 * once.
 */
#include "game/interface/settings/SettingsItemCameraShake.h"

#include "engine/canvas/Slider.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/scene/SceneCamera.h"
#include "game/save/SaveManager.h"

// Silently, so that showing the stored value doesn't count as a change by the player.
void SettingsItemCameraShake::Init() { shakeSlider->SetValueSilently(SaveManager::GetPlayerShakeCap()); }

void SettingsItemCameraShake::OnShakeScaleSet(float scale) {
    SaveManager::SetPlayerShakeCap(scale);
    SceneCamera::RefreshPlayerShakeCap();
}

std::string SettingsItemCameraShake::GetTextDump() { return "PlayerShakeCap: " + Text::From(SaveManager::GetPlayerShakeCap()); }

REGISTER_COMPONENT(SettingsItemCameraShake, FIELDS(shakeSlider), OPERATIONS(OnShakeScaleSet))
