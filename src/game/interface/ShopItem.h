#pragma once

#include <string>

#include "engine/core/Component.h"

class Item;
class Shop;
class Sprite;

/// An item on offer.
class ShopItem : public Component {
    COMPONENT(ShopItem, Component)
public:
    Ref<Item> item;
    int price = 0;
    /// Instead of the item's own.
    Ref<Sprite> overrideIcon;
    /// It is offered once the save holds this value; empty is always.
    std::string requiresPersistentKey;
    int requiresPersistentValue = 1;
    Ref<Shop> shop;

    virtual bool CanPurchase() { return true; }
    virtual void OnPurchase() {}
    bool IsOffered();

    // Keys of its texts.
    std::string GetShopItemName() const;
    std::string GetShopItemDescription() const;
    Ref<Sprite> GetShopItemIcon() const;

private:
    std::string GetKey() const;
};
