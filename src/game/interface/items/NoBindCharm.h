#pragma once

#include "game/interface/items/WearableItem.h"

/// A charm: no enemy can hold the player who owns it.
class NoBindCharm : public WearableItem {
    COMPONENT(NoBindCharm, WearableItem)
public:
    bool PerformItemAction() override;
};
