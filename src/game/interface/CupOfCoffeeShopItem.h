/*
 * A shop item with its own action on purchase.
 */
#pragma once

#include "game/interface/ShopItem.h"

class CupOfCoffeeShopItem : public ShopItem {
    COMPONENT(CupOfCoffeeShopItem, ShopItem)
public:
    void OnPurchase() override;
};
