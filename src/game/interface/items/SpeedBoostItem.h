#pragma once

#include "game/interface/items/FoodItem.h"

/// A drink that makes the player faster for a time.
class SpeedBoostItem : public FoodItem {
    COMPONENT(SpeedBoostItem, FoodItem)
public:
    float durationSeconds = 30;

    bool PerformItemAction() override;
};
