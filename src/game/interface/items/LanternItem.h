#pragma once

#include "game/interface/items/WearableItem.h"

/// A lantern: gives the player the LanternObject of its level to carry.
class LanternItem : public WearableItem {
    COMPONENT(LanternItem, WearableItem)
public:
    int lanternLevel = 1;

    bool PerformItemAction() override;
    bool ShowInInventory() const override { return false; }
};
