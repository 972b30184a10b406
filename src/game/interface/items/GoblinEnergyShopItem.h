#pragma once

#include "game/interface/items/ShopItem.h"

/// The Goblin Energy in a vending machine: buying it is an achievement.
class GoblinEnergyShopItem : public ShopItem {
    COMPONENT(GoblinEnergyShopItem, ShopItem)
public:
    void OnPurchase() override;
};
