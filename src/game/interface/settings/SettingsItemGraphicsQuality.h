#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Label;

/// Setting: whether the picture has everything, or only what a weak device can draw.
class SettingsItemGraphicsQuality : public SettingsUIItem {
    COMPONENT(SettingsItemGraphicsQuality, SettingsUIItem)
public:
    Ref<Label> graphicsQualityText;
    std::string rootText;
    std::string recommendedText;
    std::string lowText;
    std::string highText;

    void ToggleGraphicsQualityLevel();

    void Init() override;
    bool ShouldShowSetting() override;
    std::string GetTextDump() override;

private:
    void ShowText(bool isRecommended = false);
};
