#pragma once

#include "game/story/merchants/VendingMachine.h"

/// Has to sell soda, and says what it thinks of that.
class HealthyVendingMachine : public VendingMachine {
    COMPONENT(HealthyVendingMachine, VendingMachine)
public:
    static constexpr const char* scoldedKey = "ScoldedForSoda";

    // Of its shop.
    Ref<ShopItem> sodaItem;
    Ref<ShopItem> healthyItem;

    void InitializeVariables() override { SetCharacterInt(scoldedKey, 0); }
    bool CanPurchaseItem(Ref<ShopItem> item) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;

private:
    NextPoint Sell(Ref<ShopItem> item, const std::string& thanks);
};
