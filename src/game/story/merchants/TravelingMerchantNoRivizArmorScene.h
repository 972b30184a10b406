#pragma once

#include "game/interface/items/AskToPickupItem.h"

/// The merchant's armour, and nobody there but the player.
class TravelingMerchantNoRivizArmorScene : public AskToPickupItem {
    COMPONENT(TravelingMerchantNoRivizArmorScene, AskToPickupItem)
public:
    Ref<Object> destroyOnCollect;

    void OnInteract() override;
    void FirstFrame() override;

private:
    void Steal();
    Routine FeelBad();
};
