#pragma once

#include "engine/core/Component.h"

class Item;
class Shop;
class Sprite;

/// An item that a Shop sells, with its price and the conditions under which it is on offer.
class ShopItem : public Component {
    COMPONENT(ShopItem, Component)
public:
    Ref<Item> item;
    /// Another item of the shop that has to be bought first. It stands before this one in the shop.
    Ref<ShopItem> requiresItem;
    int price = 0;
    /// Shown instead of the item's own picture.
    Ref<Sprite> overrideIcon;
    /// The item is offered while the save holds this value; with an empty key always.
    std::string requiresPersistentKey;
    int requiresPersistentValue = 1;
    Ref<Shop> shop;

    /// Further conditions under which the item is on offer.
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
