#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class AudioClip;
class ShopItem;

/// Sells the ShopItems that stand on its object and below. It shows nothing itself: a merchant's questions do that.
class Shop : public Component {
    COMPONENT(Shop, Component)
public:
    enum class PurchaseResult { Puchased, NotEnoughMoney, AlreadyOwnOne };

    /// The keys of its texts begin with "shop." and this.
    std::string shopName;
    std::vector<Ref<ShopItem>> fullInventory;
    /// How many items are on offer at a time.
    int maxCurrentItems = 4;
    Ref<AudioClip> purchaseSound;
    Ref<AudioClip> notEnoughMoneySound;

    /// The items on offer now. They change with everything that is bought.
    std::vector<Ref<ShopItem>> GetCurrentInventory() const;
    /// How buying it would end now.
    PurchaseResult ForeseePurchase(Ref<ShopItem> anItem) const;
    PurchaseResult PurchaseItem(Ref<ShopItem> anItem);

    std::string GetShopDialogKey() const { return "shop." + shopName; }
    /// What is said after buying just this; empty when there is nothing special to say.
    std::string GetPurchasedItemDialog(Ref<ShopItem> aItem) const { return GetPurchasedItemDialog(aItem, GetShopDialogKey()); }
    /// The same for a merchant with texts of his own: `shopName` is the beginning of their keys.
    static std::string GetPurchasedItemDialog(Ref<ShopItem> aItem, const std::string& shopName);

    void FirstFrame() override;
};
