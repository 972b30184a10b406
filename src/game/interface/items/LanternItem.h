#pragma once

#include "game/interface/items/WearableItem.h"

/// Lets the player carry the LanternObject of its level.
class LanternItem : public WearableItem {
    COMPONENT(LanternItem, WearableItem)
public:
    int lanternLevel = 1;

    bool PerformItemAction() override;
    bool ShowInInventory() const override { return false; }
};
