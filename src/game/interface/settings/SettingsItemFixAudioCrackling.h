#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Toggle;

/// Some phones crackle unless the sound comes in small pieces. Switched off, that lasts until the next start.
class SettingsItemFixAudioCrackling : public SettingsUIItem {
    COMPONENT(SettingsItemFixAudioCrackling, SettingsUIItem)
public:
    Ref<Toggle> fixAudioCrackle;

    void OnEnableFixAudioDsp(bool enable);

    void Init() override;
    bool ShouldShowSetting() override;
    std::string GetTextDump() override;
};
