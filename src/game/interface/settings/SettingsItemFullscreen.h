#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Toggle;

/// Setting: whether the game fills the screen or has a window.
class SettingsItemFullscreen : public SettingsUIItem {
    COMPONENT(SettingsItemFullscreen, SettingsUIItem)
public:
    Ref<Toggle> fullscreenToggle;

    void OnEnableFullscreen(bool enable);

    void Init() override;
    bool ShouldShowSetting() override;
    std::string GetTextDump() override;
};
