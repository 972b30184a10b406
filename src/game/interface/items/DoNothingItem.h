#pragma once

#include "game/interface/items/Item.h"

class AudioClip;

/// An item that is used up as soon as it is gained, with a sound and no effect, such as a bowl of ramen eaten at the counter.
class DoNothingItem : public Item {
    COMPONENT(DoNothingItem, Item)
public:
    Ref<AudioClip> useSound;

    bool PerformItemAction() override;
    bool ShowInInventory() const override { return false; }
    bool IsAutoUse() const override { return true; }
    bool IsSingleUse() const override { return true; }
};
