#pragma once

#include <vector>

#include "game/interface/settings/SettingsUIItem.h"

class SettingsItemHudOffset;
class SettingsItemTextScaling;

/// Setting: whether the screen of a phone, or the window, stands upright or lies.
class SettingsItemScreenOrientation : public SettingsUIItem {
    COMPONENT(SettingsItemScreenOrientation, SettingsUIItem)
public:
    /// These two settings depend on the orientation.
    Ref<SettingsItemTextScaling> textScalingSetting;
    Ref<SettingsItemHudOffset> hudOffsetSetting;
    /// Its options are set in data as the keys of their texts.
    Ref<Dropdown> screenOrientation;
    bool iosOnly = false;

    void OnScreenOrientationSet(int orientation);

    void Init() override;
    bool ShouldShowSetting() override;
    std::string GetTextDump() override;
    bool CancelPressed() override;

private:
    Routine ResetHudOffsetSoon();

    std::vector<std::string> keys;
};
