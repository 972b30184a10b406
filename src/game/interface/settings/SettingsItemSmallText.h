#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Toggle;

/// What is said under one's breath is grey instead of small.
class SettingsItemSmallText : public SettingsUIItem {
    COMPONENT(SettingsItemSmallText, SettingsUIItem)
public:
    Ref<Toggle> smallTextToggle;

    void OnEnableGrayText(bool enable);

    void Init() override;
    std::string GetTextDump() override;
};
