#pragma once

#include "game/interface/items/Item.h"

class AudioClip;

/// A slot in the inventory, after all that the player owns, that opens the settings.
class SettingsItem : public Item {
    COMPONENT(SettingsItem, Item)
public:
    Ref<AudioClip> useSound;

    bool PerformItemAction() override;
    bool IsSingleUse() const override { return false; }
};
