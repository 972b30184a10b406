/*
 * Sells like its base, except that the first affordable "FlashbackSoda" plays a scene with
 * bunSister instead of being sold.
 */
#include "game/story/merchants/FlashbackVendingMachine.h"

#include "engine/data/Register.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/core/scene/PlayerGear.h"
#include "game/interface/items/Item.h"
#include "game/interface/items/Shop.h"
#include "game/interface/items/ShopItem.h"

void FlashbackVendingMachine::AuthoringDefaults() {
    Base::AuthoringDefaults();
    vendingMachineName = "FlashbackVendingMachine";
}

bool FlashbackVendingMachine::CanPurchaseItem(Ref<ShopItem> item) {
    if (item->item->itemNameKey != "FlashbackSoda" || !aliceSodaSceneEnabled) return true;
    // Checked before the flag is cleared, so a player without enough money doesn't use up the
    // scene.
    if (PlayerGear::GetMoney() < item->price) {
        AddTextBubble(GetShopDialogKey() + ".notEnoughMoney");
        return false;
    }
    aliceSodaSceneEnabled = false;
    bunSister->PlayScene(sodaScene);
    // Refuses this purchase though the money is there; with the flag cleared, the next attempt
    // gets true at the top.
    return false;
}

void FlashbackVendingMachine::PlayAlreadyOwnOneDialog(Ref<Item>) { OnNotEnoughMoney(0, shop->GetCurrentInventory()); }

REGISTER_COMPONENT(FlashbackVendingMachine, FIELDS(bunSister, sodaScene, aliceSodaSceneEnabled), OPERATIONS(SetAliceSceneEnabled))
