#pragma once

#include "game/interface/items/Item.h"

class AudioClip;

/// Opens the settings. The inventory shows it after all that is owned.
class SettingsItem : public Item {
    COMPONENT(SettingsItem, Item)
public:
    Ref<AudioClip> useSound;

    bool PerformItemAction() override;
    bool IsSingleUse() const override { return false; }
};
