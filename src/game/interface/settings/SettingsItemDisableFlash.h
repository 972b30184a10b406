/*
 * Declares the row whose toggle mirrors the saved flash flag.
 */
#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Toggle;

/// Setting: the screen never flashes white.
class SettingsItemDisableFlash : public SettingsUIItem {
    COMPONENT(SettingsItemDisableFlash, SettingsUIItem)
public:
    Ref<Toggle> disableFlashToggle;

    // Takes the toggle's state: true means no flashes.
    void OnDisableScreenFlash(bool enable);

    void Init() override;
    std::string GetTextDump() override;
};
