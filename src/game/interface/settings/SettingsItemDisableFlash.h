#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Toggle;

/// No sudden white.
class SettingsItemDisableFlash : public SettingsUIItem {
    COMPONENT(SettingsItemDisableFlash, SettingsUIItem)
public:
    Ref<Toggle> disableFlashToggle;

    void OnDisableScreenFlash(bool enable);

    void Init() override;
    std::string GetTextDump() override;
};
