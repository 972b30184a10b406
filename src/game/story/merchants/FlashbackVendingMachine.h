#pragma once

#include "game/story/merchants/VendingMachine.h"

class NpcScene;

/// Stands in a memory. Whoever wants the last soda there is told what became of it.
class FlashbackVendingMachine : public VendingMachine {
    COMPONENT(FlashbackVendingMachine, VendingMachine)
public:
    Ref<NPC> bunSister;
    Ref<NpcScene> sodaScene;
    bool aliceSodaSceneEnabled = true;

    void SetAliceSceneEnabled(bool isEnabled) { aliceSodaSceneEnabled = isEnabled; }

    bool CanPurchaseItem(Ref<ShopItem> item) override;
    void PlayAlreadyOwnOneDialog(Ref<Item> item) override;
    void AuthoringDefaults() override;
};
