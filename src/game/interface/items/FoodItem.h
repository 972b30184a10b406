#pragma once

#include "game/interface/items/Item.h"

/// Something to eat or to drink.
class FoodItem : public Item {
    COMPONENT(FoodItem, Item)
public:
    std::string verb = "item.drink.verb";

    std::string GetItemVerb() override { return verb; }
    bool IsFood() const override { return true; }
};
