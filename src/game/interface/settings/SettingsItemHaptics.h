/*
 * Declares a row that keeps its three texts as members, fetched in Init, so that a toggle only has
 * to join them again.
 */
#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Label;

/// Setting: whether phone and gamepad vibrate.
class SettingsItemHaptics : public SettingsUIItem {
    COMPONENT(SettingsItemHaptics, SettingsUIItem)
public:
    Ref<Label> hapticsToggleText;
    std::string rootText;
    std::string enabledText;
    std::string disabledText;

    void ToggleHaptics();

    void Init() override;
    std::string GetTextDump() override;

private:
    void ShowText();
};
