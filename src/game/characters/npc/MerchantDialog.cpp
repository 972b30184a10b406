/*
 * Adds a shop to a character's dialog. When the dialog reaches "shop", OpenShop offers the current
 * stock as numbered answers, and the chosen number comes back to PurchaseMade, which asks the shop
 * for the sale and passes the result to a method that speaks the fitting line. Those methods are
 * virtual, so a particular merchant can answer in his own way. The lines are looked up under the
 * shop's dialog key.
 */
#include "game/characters/npc/MerchantDialog.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/Armor.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Shop.h"
#include "game/interface/items/ShopItem.h"

// Needs a shop: callers test for one first or are reached only through the open shop.
std::string MerchantDialog::GetShopDialogKey() { return shop->GetShopDialogKey(); }

bool MerchantDialog::CharacterDialogSequenceExists(const std::string& aShortDialogKey) {
    // The shop's own lines are asked first, then those of the character.
    if (shop && DialogManager::DialogKeyExists(GetShopDialogKey() + "." + aShortDialogKey)) return true;
    return Base::CharacterDialogSequenceExists(aShortDialogKey);
}

void MerchantDialog::PerformNextDialog(const std::string& nextDialogKey) {
    if (nextDialogKey != "shop") return Base::PerformNextDialog(nextDialogKey);
    if (!shop) return;
    OpenShop();
    // However it ends, he has shown his goods, and doesn't begin again with what led to them.
    openPoint.clear();
    SetCurrentDialogKey("afterShop");
}

// An answer may lead straight to the goods, after whatever he says about them.
void MerchantDialog::SayDialog(const std::string& shortDialogKey) {
    Base::SayDialog(shortDialogKey);
    if (shortDialogKey == "shop") PerformNextDialog(shortDialogKey);
}

void MerchantDialog::OpenShop() {
    const std::string key = GetShopDialogKey();
    const std::vector<Ref<ShopItem>> inventory = shop->GetCurrentInventory();
    // With nothing to sell he says one line, and no answer will reach PurchaseMade.
    if (inventory.empty()) return AddTextBubble(key + ".shopEmpty");

    std::vector<TextOptionChoice> choices;
    for (const Ref<ShopItem>& each : inventory) {
        TextOptionChoice choice(each->GetShopItemName(), static_cast<int>(choices.size()), each->GetShopItemIcon(), each->price,
                                each->GetShopItemDescription());
        if (const Ref<Armor> armor = each->item.As<Armor>()) {
            choice.armorChance = armor->percentChanceToBlock;
            choice.armorDefense = armor->maxDamageToBlock;
        }
        choices.push_back(choice);
    }
    // The refusal gets the number after the last item: with three items, numbered 0 to 2, it is 3,
    // which PurchaseMade knows by its being outside the stock.
    choices.emplace_back(key + ".noThanks", static_cast<int>(choices.size()));
    DialogManager::AddOptionBubble(key + ".shop", object, textSoundEffect, nullptr, choices, {this, &MerchantDialog::PurchaseMade}, false);
}

void MerchantDialog::PurchaseMade(int aPurchase) {
    hadDialogWhenNotice = true;
    // The stock is read anew, so a number fits only while the order is the one that OpenShop
    // listed. This copy is made before the sale and still holds the bought item for OnPurchase,
    // whatever the sale does to the stock.
    const std::vector<Ref<ShopItem>> inventory = shop->GetCurrentInventory();
    // A negative number becomes a huge one here and so counts as no purchase too.
    const auto place = static_cast<size_t>(aPurchase);
    if (place >= inventory.size()) return OnNoPurchase(aPurchase, inventory);
    // A refusal ends here without a line, so whoever overrides CanPurchaseItem has to say why.
    if (!CanPurchaseItem(inventory[place])) return;
    switch (shop->PurchaseItem(inventory[place])) {
        case Shop::PurchaseResult::Puchased: return OnPurchase(aPurchase, inventory);
        case Shop::PurchaseResult::NotEnoughMoney: return OnNotEnoughMoney(aPurchase, inventory);
        case Shop::PurchaseResult::AlreadyOwnOne: return PlayAlreadyOwnOneDialog(inventory[place]->item);
    }
}

void MerchantDialog::OnPurchase(int aPurchase, const std::vector<Ref<ShopItem>>& inventory) {
    const Ref<ShopItem> bought = inventory[static_cast<size_t>(aPurchase)];
    SetCharacterString("LastPurchase", bought->item->itemNameKey);
    const std::string own = Shop::GetPurchasedItemDialog(bought, GetShopDialogKey());
    // An item without words of its own gets the shop's general line.
    if (own.empty()) {
        AddTextBubble(GetShopDialogKey() + ".purchased");
    } else {
        SayDialogSequence(own);
    }
}

void MerchantDialog::OnNoPurchase(int, const std::vector<Ref<ShopItem>>&) { SayLineOrSequence(GetShopDialogKey() + ".noPurchase"); }
void MerchantDialog::OnNotEnoughMoney(int, const std::vector<Ref<ShopItem>>&) { SayLineOrSequence(GetShopDialogKey() + ".notEnoughMoney"); }

void MerchantDialog::SayLineOrSequence(const std::string& key) {
    if (DialogManager::DialogKeyExists(key)) {
        AddTextBubble(key);
    } else {
        SayDialogSequence(key);
    }
}

void MerchantDialog::PlayAlreadyOwnOneDialog(Ref<Item> item) { InventoryManager::PlayAlreadyOwnOneDialog(item, alreadyOwnOneDialogKey); }

REGISTER_COMPONENT(MerchantDialog, FIELDS(shop, alreadyOwnOneDialogKey))
