#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Label;

/// How many pictures a second the game makes.
class SettingsItemFPS : public SettingsUIItem {
    COMPONENT(SettingsItemFPS, SettingsUIItem)
public:
    Ref<Label> fpsToggleText;
    std::string rootText;
    std::string recommendedText;
    std::string systemDefaultText;

    void ToggleFPS();

    void Init() override;
    bool ShouldShowSetting() override;
    std::string GetTextDump() override;

private:
    void ShowText(bool isRecommended = false);
};
