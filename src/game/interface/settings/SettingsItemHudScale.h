#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Slider;

/// Setting: how large hearts, money and inventory are.
class SettingsItemHudScale : public SettingsUIItem {
    COMPONENT(SettingsItemHudScale, SettingsUIItem)
public:
    Ref<Slider> hudScalingSlider;

    void OnHudScaleSet(float scale);
    void ResetHudScale();

    void Init() override;
    std::string GetTextDump() override;
};
