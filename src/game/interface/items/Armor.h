#pragma once

#include "game/interface/items/WearableItem.h"

/// Stops some of the blows that aren't too hard for it. The player wears one at a time and owns the others at home.
class Armor : public WearableItem {
    COMPONENT(Armor, WearableItem)
public:
    /// The chance that a blow is stopped, from 0 to 1.
    float percentChanceToBlock = 0;
    int maxDamageToBlock = 0;

    bool PerformItemAction() override;
    bool ShowInInventory() const override { return false; }
};
