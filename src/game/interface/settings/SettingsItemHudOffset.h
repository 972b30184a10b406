#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Slider;

/// Setting: how far down the hearts begin, for phones with a notch in their upper edge. The slider shows it turned round: to the right is down.
class SettingsItemHudOffset : public SettingsUIItem {
    COMPONENT(SettingsItemHudOffset, SettingsUIItem)
public:
    Ref<Slider> hudOffsetSlider;

    void OnHudOffsetSet(float offset);
    /// Puts the hearts where this screen wants them.
    void ResetHudOffset();

    void Init() override;
    bool ShouldShowSetting() override;
    std::string GetTextDump() override;
};
