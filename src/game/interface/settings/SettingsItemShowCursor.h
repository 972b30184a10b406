#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Toggle;

/// Setting: whether the mouse pointer can be seen.
class SettingsItemShowCursor : public SettingsUIItem {
    COMPONENT(SettingsItemShowCursor, SettingsUIItem)
public:
    Ref<Toggle> toggle;

    void OnSetCursorVisible(bool enable);

    void Init() override;
    bool ShouldShowSetting() override;
    std::string GetTextDump() override;
};
