#pragma once

#include "game/characters/npc/ExpressionDialog.h"

class Shop;
class ShopItem;

/// A character who may have something to sell, at his point "shop".
class MerchantDialog : public ExpressionDialog {
    COMPONENT(MerchantDialog, ExpressionDialog)
public:
    Ref<Shop> shop;
    std::string alreadyOwnOneDialogKey = "item.alreadyOwnOne";

    virtual std::string GetShopDialogKey();
    virtual void PlayAlreadyOwnOneDialog(Ref<Item> item);
    virtual bool CanPurchaseItem(Ref<ShopItem>) { return true; }
    // Each is told the number of the answer, and what was on offer.
    virtual void OnPurchase(int aPurchase, const std::vector<Ref<ShopItem>>& inventory);
    virtual void OnNoPurchase(int aPurchase, const std::vector<Ref<ShopItem>>& inventory);
    virtual void OnNotEnoughMoney(int aPurchase, const std::vector<Ref<ShopItem>>& inventory);
    void PurchaseMade(int aPurchase);
    std::string GetLastPurchasedItemName() { return GetCharacterString("LastPurchase"); }

    using ExpressionDialog::PerformNextDialog;
    void PerformNextDialog(const std::string& nextDialogKey) override;
    bool CharacterDialogSequenceExists(const std::string& aShortDialogKey) override;
    void SayDialog(const std::string& shortDialogKey) override;

private:
    void OpenShop();
    /// The line of a key, or the numbered ones.
    void SayLineOrSequence(const std::string& key);
};
