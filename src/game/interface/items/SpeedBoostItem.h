#pragma once

#include "game/interface/items/FoodItem.h"

class SpeedBoostItem : public FoodItem {
    COMPONENT(SpeedBoostItem, FoodItem)
public:
    float durationSeconds = 30;

    bool PerformItemAction() override;
};
