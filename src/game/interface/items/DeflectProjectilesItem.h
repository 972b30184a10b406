#pragma once

#include "game/interface/items/WearableItem.h"

/// The first slash of a combo sends shots back.
class DeflectProjectilesItem : public WearableItem {
    COMPONENT(DeflectProjectilesItem, WearableItem)
public:
    bool PerformItemAction() override;
};
