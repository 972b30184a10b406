#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class SettingsItemHighContrast;
class Toggle;

/// Setting: shows every place in its plain colours. High contrast needs that, so there is no choice while it is on.
class SettingsItemDisableColorCurves : public SettingsUIItem {
    COMPONENT(SettingsItemDisableColorCurves, SettingsUIItem)
public:
    Ref<SettingsItemHighContrast> highContrastSetting;
    Ref<Toggle> colorCurveToggle;

    void OnDisableColorCurves(bool disable);
    void OnEnableHighContrast(bool enable);

    void Init() override;
    std::string GetTextDump() override;
};
