#pragma once

#include "game/interface/items/FoodItem.h"

/// Whoever drinks it lies down, or falls asleep until he wakes somewhere else. Never in front of friends.
class KnockoutItem : public FoodItem {
    COMPONENT(KnockoutItem, FoodItem)
public:
    /// It ends like a death.
    bool instantKill = false;
    /// How he lies down otherwise; he gets up when he is moved.
    std::string playerAnimTrigger;
    /// What the game then takes for the killer.
    std::string killedBy;
    std::string notWithPartnerKey = "item.knockout.withPartner";

    bool PerformItemAction() override;

private:
    void GetUp();
};
