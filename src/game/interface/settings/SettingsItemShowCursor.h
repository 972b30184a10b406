#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Toggle;

/// Whether the mouse can be seen.
class SettingsItemShowCursor : public SettingsUIItem {
    COMPONENT(SettingsItemShowCursor, SettingsUIItem)
public:
    Ref<Toggle> toggle;

    void OnSetCursorVisible(bool enable);

    void Init() override;
    bool ShouldShowSetting() override;
    std::string GetTextDump() override;
};
