#pragma once

#include "game/interface/items/ShopItem.h"

/// The coffee at a coffee shrine: buying it is an achievement.
class CupOfCoffeeShopItem : public ShopItem {
    COMPONENT(CupOfCoffeeShopItem, ShopItem)
public:
    void OnPurchase() override;
};
