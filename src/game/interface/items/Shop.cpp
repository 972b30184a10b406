/*
 * Works out what a shop offers and carries out purchases. The offers are computed anew at each
 * call from the save, the inventory and the order of the items, so nothing has to be updated after
 * a purchase. PurchaseItem first asks ForeseePurchase, and changes money and inventory only if
 * that allows it.
 */
#include "game/interface/items/Shop.h"

#include <algorithm>

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/LanternItem.h"
#include "game/interface/items/ShopItem.h"
#include "game/save/AnalyticsSystem.h"
#include "game/save/SaveManager.h"

namespace {
using Offers = std::vector<Ref<ShopItem>>;

/// An item waits while anything that has to be bought before it is itself on offer.
bool RecursiveRequirementsPurchased(Ref<ShopItem> item, const Offers& offers) {
    // Follows the whole chain, which must end in an item that requires nothing. If C requires B
    // and B requires A, both B and C wait while A is on offer.
    for (; item; item = item->requiresItem) {
        if (std::find(offers.begin(), offers.end(), item->requiresItem) != offers.end()) return false;
    }
    return true;
}

bool ItemRequirementsPurchased(const Ref<ShopItem>& entry, const Offers& offers) {
    const Ref<LanternItem> lantern = entry->item.As<LanternItem>();
    // Only a better lantern is offered: at level 2, one of level 3 or more.
    if (lantern && InventoryManager::GetLanternLevel() >= lantern->lanternLevel) return false;
    // A value that was never saved reads as -1, so it isn't mistaken for a saved 0.
    if (!entry->requiresPersistentKey.empty() && SaveManager::GetInt(entry->requiresPersistentKey, -1) != entry->requiresPersistentValue) return false;
    if (entry->OnlyGetOnce() && InventoryManager::PlayerOwnsItem(entry->item)) return false;
    return entry->CanPurchase() && RecursiveRequirementsPurchased(entry, offers);
}
}

void Shop::FirstFrame() {
    fullInventory = object->GetAllBelow<ShopItem>();
    // The items need their shop to build the keys of their texts.
    for (const Ref<ShopItem>& each : fullInventory) each->SetShop(this);
}

Offers Shop::GetCurrentInventory() const {
    Offers offers;
    for (const Ref<ShopItem>& each : fullInventory) {
        if (each && ItemRequirementsPurchased(each, offers)) offers.push_back(each);
        // Items that fail their conditions don't count towards the limit, so later ones move up.
        if (static_cast<int>(offers.size()) >= maxCurrentItems) break;
    }
    return offers;
}

Shop::PurchaseResult Shop::ForeseePurchase(Ref<ShopItem> anItem) const {
    // Ownership comes before the price: a player who has the item and too little money gets
    // AlreadyOwnOne.
    if (InventoryManager::HasItem(anItem->item)) return PurchaseResult::AlreadyOwnOne;
    return PlayerGear::GetMoney() < anItem->price ? PurchaseResult::NotEnoughMoney : PurchaseResult::Puchased;
}

Shop::PurchaseResult Shop::PurchaseItem(Ref<ShopItem> anItem) {
    const PurchaseResult result = ForeseePurchase(anItem);
    if (result == PurchaseResult::NotEnoughMoney) AudioManager::PlaySound(notEnoughMoneySound);
    if (result != PurchaseResult::Puchased) return result;
    PlayerGear::SpendMoney(anItem->price);
    InventoryManager::GainItem(anItem->item);
    AudioManager::PlaySound(purchaseSound);
    AnalyticsSystem::OnItemPurchase(anItem);
    // Called last, when the item is paid for and owned.
    anItem->OnPurchase();
    return PurchaseResult::Puchased;
}

std::string Shop::GetPurchasedItemDialog(Ref<ShopItem> aItem, const std::string& shopName) {
    const std::string key = shopName + "." + aItem->item->GetItemKey() + ".purchased";
    // The text may exist under the key or only under the key with ".1"; the plain key is returned
    // either way.
    return DialogManager::DialogKeyExists(key) || DialogManager::DialogKeyExists(key + ".1") ? key : "";
}

REGISTER_COMPONENT(Shop, FIELDS(shopName, maxCurrentItems, purchaseSound, notEnoughMoneySound))
