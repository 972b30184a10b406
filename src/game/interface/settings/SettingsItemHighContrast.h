#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class SettingsItemDisableColorCurves;
class Toggle;

/// Setting: colours that are easier to tell apart, in place of those that give each place its mood.
class SettingsItemHighContrast : public SettingsUIItem {
    COMPONENT(SettingsItemHighContrast, SettingsUIItem)
public:
    Ref<Toggle> highContrastToggle;
    Ref<SettingsItemDisableColorCurves> colorCurveSetting;

    void OnEnableHighContrast(bool enable);

    void Init() override;
    std::string GetTextDump() override;
};
