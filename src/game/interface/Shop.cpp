/*
 * Gathers the ShopItems on and below its object in the first frame and ties each to this shop,
 * which their text keys depend on. What is on offer is worked out anew for each call, so changes
 * in the save show up at once. A purchase checks ownership, takes the money, puts the item in the
 * bag and then tells the sound, the analytics and the item itself.
 */
#include "game/interface/Shop.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/AudioManager.h"
#include "game/core/GameController.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/InventoryManager.h"
#include "game/interface/Item.h"
#include "game/interface/ShopItem.h"
#include "game/save/AnalyticsSystem.h"

void Shop::FirstFrame() {
    fullInventory = object->GetAllBelow<ShopItem>();
    for (const Ref<ShopItem>& each : fullInventory) each->shop = this;
}

std::vector<Ref<ShopItem>> Shop::GetCurrentInventory() const {
    std::vector<Ref<ShopItem>> offers;
    for (const Ref<ShopItem>& each : fullInventory) {
        if (each && each->IsOffered()) offers.push_back(each);
        // Items further down wait until earlier ones are no longer offered.
        if (static_cast<int>(offers.size()) >= maxCurrentItems) break;
    }
    return offers;
}

Shop::PurchaseResult Shop::PurchaseItem(Ref<ShopItem> anItem) {
    // Asked before the money is spent, so nobody pays for a second one.
    if (InventoryManager::HasItem(anItem->item)) return PurchaseResult::AlreadyOwnOne;
    if (!GameController::SpendMoney(anItem->price)) {
        AudioManager::PlaySound(notEnoughMoneySound);
        return PurchaseResult::NotEnoughMoney;
    }
    InventoryManager::GainItem(anItem->item);
    AudioManager::PlaySound(purchaseSound);
    AnalyticsSystem::OnItemPurchase(anItem);
    anItem->OnPurchase();
    return PurchaseResult::Puchased;
}

std::string Shop::GetPurchasedItemDialog(Ref<ShopItem> aItem, const std::string& shopName) {
    const std::string key = shopName + "." + aItem->item->GetItemKey() + ".purchased";
    // A dialog may exist under the key itself or in numbered parts from ".1" on; the plain key is
    // returned for both.
    return DialogManager::DialogKeyExists(key) || DialogManager::DialogKeyExists(key + ".1") ? key : "";
}

REGISTER_COMPONENT(Shop, FIELDS(shopName, maxCurrentItems, purchaseSound, notEnoughMoneySound))
