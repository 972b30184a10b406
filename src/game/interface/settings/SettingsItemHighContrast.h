#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class SettingsItemDisableColorCurves;
class Toggle;

/// Colours that are easier to tell apart, in place of the moods of the places.
class SettingsItemHighContrast : public SettingsUIItem {
    COMPONENT(SettingsItemHighContrast, SettingsUIItem)
public:
    Ref<Toggle> highContrastToggle;
    Ref<SettingsItemDisableColorCurves> colorCurveSetting;

    void OnEnableHighContrast(bool enable);

    void Init() override;
    std::string GetTextDump() override;
};
