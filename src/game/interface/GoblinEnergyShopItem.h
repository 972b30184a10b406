/*
 * A shop item with its own action on purchase.
 */
#pragma once

#include "game/interface/ShopItem.h"

class GoblinEnergyShopItem : public ShopItem {
    COMPONENT(GoblinEnergyShopItem, ShopItem)
public:
    void OnPurchase() override;
};
