#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Slider;

/// Setting: how loud the music is, from silence on.
class SettinsItemMusicVolume : public SettingsUIItem {
    COMPONENT(SettinsItemMusicVolume, SettingsUIItem)
public:
    Ref<Slider> playerMusicVolume;

    void OnMainVolumeSet(float vol);

    void Init() override;
    std::string GetTextDump() override;
};
