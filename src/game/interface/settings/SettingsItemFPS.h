/*
 * Declares the frame rate row, which keeps its translated words between presses.
 */
#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Label;

/// Setting: how many pictures a second the game draws.
class SettingsItemFPS : public SettingsUIItem {
    COMPONENT(SettingsItemFPS, SettingsUIItem)
public:
    Ref<Label> fpsToggleText;
    // Init fills these three texts, so it must run before ToggleFPS builds a label from them.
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
