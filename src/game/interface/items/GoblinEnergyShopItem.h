#pragma once

#include "game/interface/items/ShopItem.h"

class GoblinEnergyShopItem : public ShopItem {
    COMPONENT(GoblinEnergyShopItem, ShopItem)
public:
    void OnPurchase() override;
};
