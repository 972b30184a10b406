#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class AudioClip;
class Slider;

/// Setting: how loud everything but the music is. A sound tells players who change it by keys how loud that is.
class SettingsItemSfxVolume : public SettingsUIItem {
    COMPONENT(SettingsItemSfxVolume, SettingsUIItem)
public:
    Ref<AudioClip> sfxClip;
    Ref<Slider> playerSfxVolume;
    /// When the row came to be, in real seconds since the start.
    float startTime = -1;

    void OnSfxVolumeSet(float vol);
    void PlaySfx();

    void Init() override;
    std::string GetTextDump() override;
};
