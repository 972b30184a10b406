#pragma once

#include <vector>

#include "game/interface/settings/SettingsUIItem.h"

class SettingsItemHudOffset;
class SettingsItemTextScaling;

/// How the screen is held, or whether the window stands or lies.
class SettingsItemScreenOrientation : public SettingsUIItem {
    COMPONENT(SettingsItemScreenOrientation, SettingsUIItem)
public:
    /// These depend on it.
    Ref<SettingsItemTextScaling> textScalingSetting;
    Ref<SettingsItemHudOffset> hudOffsetSetting;
    /// Its options are written as the keys of their texts.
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
