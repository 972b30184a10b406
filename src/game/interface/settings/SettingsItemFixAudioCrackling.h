#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Toggle;

/// Setting: cures the crackling of some phones by mixing the sound in small pieces. Switching it off changes the sound only with the next start.
class SettingsItemFixAudioCrackling : public SettingsUIItem {
    COMPONENT(SettingsItemFixAudioCrackling, SettingsUIItem)
public:
    Ref<Toggle> fixAudioCrackle;

    void OnEnableFixAudioDsp(bool enable);

    void Init() override;
    bool ShouldShowSetting() override;
    std::string GetTextDump() override;
};
