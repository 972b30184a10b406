#pragma once

#include "game/story/merchants/VendingMachine.h"

class NpcScene;

/// The vending machine in Alice's memory. A player who wants its last soda and has the money starts Alice's next scene instead.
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
