#pragma once

#include "game/interface/settings/SettingsUIItem.h"

/// A row of the settings without a control: a gap, or the title of the rows that follow.
class SettingsItemBlank : public SettingsUIItem {
    COMPONENT(SettingsItemBlank, SettingsUIItem)
public:
    void Init() override {}
    std::string GetTextDump() override { return {}; }
};
