#pragma once

#include "game/interface/items/WearableItem.h"

/// A piece of armour. It stops some of the blows that aren't too hard for it. The player wears one at a time; the others stand in his home.
class Armor : public WearableItem {
    COMPONENT(Armor, WearableItem)
public:
    /// The chance that a blow is stopped, from 0 to 1.
    float percentChanceToBlock = 0;
    int maxDamageToBlock = 0;

    bool PerformItemAction() override;
    bool ShowInInventory() const override { return false; }
};
