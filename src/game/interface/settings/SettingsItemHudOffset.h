#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Slider;

/// How far down the hearts begin, for phones with something in their upper edge. The slider shows it turned round: to the
/// right is down.
class SettingsItemHudOffset : public SettingsUIItem {
    COMPONENT(SettingsItemHudOffset, SettingsUIItem)
public:
    Ref<Slider> hudOffsetSlider;

    void OnHudOffsetSet(float offset);
    /// Where this screen wants it.
    void ResetHudOffset();

    void Init() override;
    bool ShouldShowSetting() override;
    std::string GetTextDump() override;
};
