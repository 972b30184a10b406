#pragma once

#include "game/interface/items/FoodItem.h"

class HealthAndSpeedItem : public FoodItem {
    COMPONENT(HealthAndSpeedItem, FoodItem)
public:
    int healthGain = 10;
    float speedDurationSeconds = 500;

    bool PerformItemAction() override;
};
