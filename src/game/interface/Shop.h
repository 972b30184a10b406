#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class AudioClip;
class Item;
class ShopItem;

/// Sells the items that stand on its object and below. It shows nothing: the merchant's questions do.
class Shop : public Component {
    COMPONENT(Shop, Component)
public:
    enum class PurchaseResult { Puchased, NotEnoughMoney, AlreadyOwnOne };

    /// Its texts begin with "shop." and this.
    std::string shopName;
    std::vector<Ref<ShopItem>> fullInventory;
    int maxCurrentItems = 4;
    Ref<AudioClip> purchaseSound;
    Ref<AudioClip> notEnoughMoneySound;

    std::string GetShopDialogKey() const { return "shop." + shopName; }
    /// What is on offer now.
    std::vector<Ref<ShopItem>> GetCurrentInventory() const;
    PurchaseResult PurchaseItem(Ref<ShopItem> anItem);
    /// What is said after buying just this; empty when there is nothing special to say. Takes a shop's whole key.
    static std::string GetPurchasedItemDialog(Ref<ShopItem> aItem, const std::string& shopName);

    void FirstFrame() override;
};
