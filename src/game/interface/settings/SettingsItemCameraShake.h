#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Slider;

/// Setting: how hard the picture may shake.
class SettingsItemCameraShake : public SettingsUIItem {
    COMPONENT(SettingsItemCameraShake, SettingsUIItem)
public:
    Ref<Slider> shakeSlider;

    void OnShakeScaleSet(float scale);

    void Init() override;
    std::string GetTextDump() override;
};
