/*
 * Turns the player's first try at a soda into a talk. CanPurchaseItem refuses the sale, stores
 * `scoldedKey` and starts "sodaBad"; GetNextPoint then turns the answer into a sale of the soda or
 * of the healthy item. As the flag is stored before he answers, the next soda passes without a
 * talk, whatever he chose.
 */
#include "game/story/merchants/HealthyVendingMachine.h"

#include "engine/data/Register.h"
#include "game/core/scene/PlayerGear.h"
#include "game/interface/items/Item.h"
#include "game/interface/items/Shop.h"
#include "game/interface/items/ShopItem.h"

void HealthyVendingMachine::AuthoringDefaults() {
    Base::AuthoringDefaults();
    vendingMachineName = "HealthyVendingMachine";
}

bool HealthyVendingMachine::CanPurchaseItem(Ref<ShopItem> item) {
    if (item->item->itemNameKey != "Soda" || GetCharacterInt(scoldedKey) != 0) return true;
    // Checked before the flag is set, so a player who is short of money doesn't use up the
    // scolding: with 3 coins for a soda at 5 he only sees the bubble.
    if (PlayerGear::GetMoney() < item->price) {
        AddTextBubble(GetShopDialogKey() + ".notEnoughMoney");
        return false;
    }
    SetCharacterInt(scoldedKey, 1);
    PerformNextDialog("sodaBad");
    return false;
}

NextPoint HealthyVendingMachine::GetNextPoint(const std::string& point) {
    if (point != "sodaBad") return Base::GetNextPoint(point);
    switch (GetCharacterOptionResult(point)) {
        case 0: return Sell(sodaItem, "wantedSoda");
        case 1: return Sell(healthyItem, "switchedToTea");
        default: return {"intro"};
    }
}

NextPoint HealthyVendingMachine::Sell(Ref<ShopItem> item, const std::string& thanks) {
    // The money may be gone by now, or the bag holds one already. Then there is nothing to be thanked for.
    if (shop->ForeseePurchase(item) != Shop::PurchaseResult::Puchased) return "notBought";
    return {thanks, [this, item] { shop->PurchaseItem(item); }};
}

REGISTER_COMPONENT(HealthyVendingMachine, FIELDS(sodaItem, healthyItem))
