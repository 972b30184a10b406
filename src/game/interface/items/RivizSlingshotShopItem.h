#pragma once

#include "game/interface/items/ShopItem.h"

/// A slingshot for Riviz, on offer while she is with the player and has none.
class RivizSlingshotShopItem : public ShopItem {
    COMPONENT(RivizSlingshotShopItem, ShopItem)
public:
    bool CanPurchase() override;
};
