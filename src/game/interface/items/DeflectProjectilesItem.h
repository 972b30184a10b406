#pragma once

#include "game/interface/items/WearableItem.h"

/// A charm with which the first slash of each combo sends shots back.
class DeflectProjectilesItem : public WearableItem {
    COMPONENT(DeflectProjectilesItem, WearableItem)
public:
    bool PerformItemAction() override;
};
