#pragma once

#include "game/interface/items/WearableItem.h"

/// Nothing can hold its owner.
class NoBindCharm : public WearableItem {
    COMPONENT(NoBindCharm, WearableItem)
public:
    bool PerformItemAction() override;
};
