#pragma once

#include "engine/core/Component.h"

class Item;
class Shop;

/// An item on offer.
class ShopItem : public Component {
    COMPONENT(ShopItem, Component)
public:
    Ref<Item> item;
    int price = 0;
    Ref<Shop> shop;
};
