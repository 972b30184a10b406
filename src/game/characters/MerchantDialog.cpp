/*
 * Links a character's dialog to a shop by building the shop's dialog key. The purchase callbacks
 * do nothing here, and the other dialog calls go on to the base unchanged.
 */
#include "game/characters/MerchantDialog.h"

#include "engine/data/Register.h"
#include "game/interface/Shop.h"
#include "game/interface/ShopItem.h"

void MerchantDialog::FirstFrame() {
    Base::FirstFrame();
}

// Needs shop to be set. A shopName of "tools" gives "shop.tools".
std::string MerchantDialog::GetShopDialogKey() { return "shop." + shop->shopName; }

void MerchantDialog::PlayAlreadyOwnOneDialog(Ref<Item>) {}
void MerchantDialog::OnPurchase(int, const std::vector<Ref<ShopItem>>&) {}
void MerchantDialog::OnNoPurchase(int, const std::vector<Ref<ShopItem>>&) {}
void MerchantDialog::OnNotEnoughMoney(int, const std::vector<Ref<ShopItem>>&) {}

void MerchantDialog::PerformNextDialog(const std::string& nextDialogKey) { Base::PerformNextDialog(nextDialogKey); }

bool MerchantDialog::CharacterDialogSequenceExists(const std::string& aShortDialogKey) { return Base::CharacterDialogSequenceExists(aShortDialogKey); }

REGISTER_COMPONENT(MerchantDialog, FIELDS(shop, alreadyOwnOneDialogKey))
