#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Slider;

/// Setting: how large texts are, with one size for upright screens and one for lying ones.
class SettingsItemTextScaling : public SettingsUIItem {
    COMPONENT(SettingsItemTextScaling, SettingsUIItem)
public:
    Ref<Slider> textScalingSlider;

    void OnTextScaleSet(float scale);
    void ResetTextScalingSlider();
    /// Shows the size that counts after the screen has been turned.
    void AdjustTextScalingSlider();

    void Init() override;
    std::string GetTextDump() override;
};
