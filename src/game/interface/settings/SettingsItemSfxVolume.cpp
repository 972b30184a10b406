/*
 * Ties a slider to the stored sound volume: it shows the stored decibels and turns the slider's
 * moves back into decibels. A move made with a controller also plays a sample, after the new
 * volume has been set.
 */
#include "game/interface/settings/SettingsItemSfxVolume.h"

#include "engine/audio/AudioClip.h"
#include "engine/canvas/Slider.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/sound/AudioManager.h"
#include "game/interface/settings/SettingsUiController.h"
#include "game/save/SaveManager.h"

void SettingsItemSfxVolume::Init() {
    playerSfxVolume->SetValueSilently(
        GetReverseFloatFactor(SaveManager::GetPlayerSfxVolume(), SettingsUiController::minMusicVolume, SettingsUiController::maxMusicVolume));
    // PlaySfx counts from here, and each call of Init starts the wait again.
    startTime = Clock::RealTime();
}

void SettingsItemSfxVolume::OnSfxVolumeSet(float vol) {
    AudioManager::SetPlayerSfxVolume(GetTwoSidedFloatFactor(vol, SettingsUiController::minMusicVolume, SettingsUiController::maxMusicVolume));
    if (VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Controller) PlaySfx();
}

void SettingsItemSfxVolume::PlaySfx() {
    // Stays silent until Init has run and a second has passed: after Init at 12.0 nothing sounds
    // until past 13.0.
    if (startTime > 0 && Clock::RealTime() - startTime > 1) AudioManager::PlaySound(sfxClip);
}

std::string SettingsItemSfxVolume::GetTextDump() { return "SfxVolume: " + Text::From(SaveManager::GetPlayerSfxVolume()); }

REGISTER_COMPONENT(SettingsItemSfxVolume, FIELDS(sfxClip, playerSfxVolume), OPERATIONS(OnSfxVolumeSet, PlaySfx))
