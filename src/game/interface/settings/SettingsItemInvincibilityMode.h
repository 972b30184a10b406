#pragma once

#include "game/interface/settings/SettingsUIItem.h"

class Toggle;

/// Setting: hits cost no health, for players who came for the story.
class SettingsItemInvincibilityMode : public SettingsUIItem {
    COMPONENT(SettingsItemInvincibilityMode, SettingsUIItem)
public:
    Ref<Toggle> invincibilityToggle;

    void OnEnableInvincibilityMode(bool enable);

    void Init() override;
    std::string GetTextDump() override;
};
