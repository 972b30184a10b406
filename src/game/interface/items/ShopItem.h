#pragma once

#include "engine/core/Component.h"

class Item;
class Shop;
class Sprite;

/// An item on offer.
class ShopItem : public Component {
    COMPONENT(ShopItem, Component)
public:
    Ref<Item> item;
    /// Offered only once this one isn't any more. It stands before this one in the shop.
    Ref<ShopItem> requiresItem;
    int price = 0;
    /// Instead of the item's own.
    Ref<Sprite> overrideIcon;
    /// Offered while the save holds this value; empty is always.
    std::string requiresPersistentKey;
    int requiresPersistentValue = 1;
    Ref<Shop> shop;

    /// What else it asks for, before it is offered.
    virtual bool CanPurchase() { return true; }
    virtual void OnPurchase() {}

    void SetShop(Ref<Shop> aShop) { shop = aShop; }
    Ref<Shop> GetShop() const { return shop; }
    // Keys of its texts.
    std::string GetShopItemName() const;
    std::string GetShopItemDescription() const;
    Ref<Sprite> GetShopItemIcon() const;
    bool OnlyGetOnce() const;

private:
    std::string GetKey() const;
};
