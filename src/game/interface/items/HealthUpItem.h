/*
 * A food whose healthGain also decides its order in the inventory panel.
 */
#pragma once

#include "game/interface/items/FoodItem.h"

/// Food that fills hearts.
class HealthUpItem : public FoodItem {
    COMPONENT(HealthUpItem, FoodItem)
public:
    int healthGain = 10;

    HealthUpItem() { verb = "item.food.verb"; }
    bool PerformItemAction() override;
};
