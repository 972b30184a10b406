#pragma once

#include "game/interface/settings/SettingsUIItem.h"

/// Room in the list, or the title of the rows that follow.
class SettingsItemBlank : public SettingsUIItem {
    COMPONENT(SettingsItemBlank, SettingsUIItem)
public:
    void Init() override {}
    std::string GetTextDump() override { return {}; }
};
