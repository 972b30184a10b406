#pragma once

#include "game/interface/items/ShopItem.h"

class CupOfCoffeeShopItem : public ShopItem {
    COMPONENT(CupOfCoffeeShopItem, ShopItem)
public:
    void OnPurchase() override;
};
