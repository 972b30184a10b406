#pragma once

#include "game/story/merchants/VendingMachine.h"

class NpcScene;

/// The vending machine in Alice's memory. When the player wants its last soda and has the money, Alice's next scene begins instead.
class FlashbackVendingMachine : public VendingMachine {
    COMPONENT(FlashbackVendingMachine, VendingMachine)
public:
    /// Alice.
    Ref<NPC> bunSister;
    Ref<NpcScene> sodaScene;
    bool aliceSodaSceneEnabled = true;

    void SetAliceSceneEnabled(bool isEnabled) { aliceSodaSceneEnabled = isEnabled; }

    bool CanPurchaseItem(Ref<ShopItem> item) override;
    void PlayAlreadyOwnOneDialog(Ref<Item> item) override;
    void AuthoringDefaults() override;
};
