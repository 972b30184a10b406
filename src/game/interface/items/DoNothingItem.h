#pragma once

#include "game/interface/items/Item.h"

class AudioClip;

/// Gone as soon as it is gained, with a sound.
class DoNothingItem : public Item {
    COMPONENT(DoNothingItem, Item)
public:
    Ref<AudioClip> useSound;

    bool PerformItemAction() override;
    bool ShowInInventory() const override { return false; }
    bool IsAutoUse() const override { return true; }
    bool IsSingleUse() const override { return true; }
};
