#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Toggle;

/// Setting: what characters say under their breath is written in grey instead of in small letters.
class SettingsItemSmallText : public SettingsUIItem {
    COMPONENT(SettingsItemSmallText, SettingsUIItem)
public:
    Ref<Toggle> smallTextToggle;

    void OnEnableGrayText(bool enable);

    void Init() override;
    std::string GetTextDump() override;
};
