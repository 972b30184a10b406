/*
 * Turns a slider's position into the music's decibels and back, with a value of its own for
 * silence at the low end.
 */
#include "game/interface/settings/SettinsItemMusicVolume.h"

#include "engine/canvas/Slider.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/sound/AudioManager.h"
#include "game/interface/settings/SettingsUiController.h"
#include "game/save/SaveManager.h"

void SettinsItemMusicVolume::Init() {
    playerMusicVolume->SetValueSilently(
        GetReverseFloatFactor(SaveManager::GetPlayerMusicVolume(), SettingsUiController::minMusicVolume, SettingsUiController::maxMusicVolume));
}

void SettinsItemMusicVolume::OnMainVolumeSet(float vol) {
    const float volume = GetTwoSidedFloatFactor(vol, SettingsUiController::minMusicVolume, SettingsUiController::maxMusicVolume);
    // The conversion alone ends at -30, which is quiet but not silent, so the lowest hundredth
    // jumps to -80: 0.02 gives -28.8, 0.01 gives -80.
    AudioManager::SetPlayerMusicVolume(vol <= 0.01f ? SettingsUiController::noMusicVolume : volume);
}

std::string SettinsItemMusicVolume::GetTextDump() { return "MusicVolume: " + Text::From(SaveManager::GetPlayerMusicVolume()); }

REGISTER_COMPONENT(SettinsItemMusicVolume, FIELDS(playerMusicVolume), OPERATIONS(OnMainVolumeSet))
