#pragma once

#include "game/interface/items/FoodItem.h"

/// A drink that fills hearts and makes the player faster for a time.
class HealthAndSpeedItem : public FoodItem {
    COMPONENT(HealthAndSpeedItem, FoodItem)
public:
    int healthGain = 10;
    float speedDurationSeconds = 500;

    bool PerformItemAction() override;
};
