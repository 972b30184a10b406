#pragma once

#include "game/interface/items/WearableItem.h"

/// A charm: every hit is followed by a moment in which nothing hurts the player, even where enemies would deny him that.
class NoBlinkCharm : public WearableItem {
    COMPONENT(NoBlinkCharm, WearableItem)
public:
    bool PerformItemAction() override;
};
