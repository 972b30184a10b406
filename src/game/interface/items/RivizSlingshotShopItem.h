#pragma once

#include "game/interface/items/ShopItem.h"

/// For Riviz, while she is here and has none.
class RivizSlingshotShopItem : public ShopItem {
    COMPONENT(RivizSlingshotShopItem, ShopItem)
public:
    bool CanPurchase() override;
};
