#pragma once

#include "game/story/merchants/VendingMachine.h"

/// A vending machine that disapproves of its own soda. The first time that the player wants one, it offers him tea instead.
class HealthyVendingMachine : public VendingMachine {
    COMPONENT(HealthyVendingMachine, VendingMachine)
public:
    static constexpr const char* scoldedKey = "ScoldedForSoda";

    // Two of the goods in its shop.
    Ref<ShopItem> sodaItem;
    Ref<ShopItem> healthyItem;

    void InitializeVariables() override { SetCharacterInt(scoldedKey, 0); }
    bool CanPurchaseItem(Ref<ShopItem> item) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;

private:
    NextPoint Sell(Ref<ShopItem> item, const std::string& thanks);
};
