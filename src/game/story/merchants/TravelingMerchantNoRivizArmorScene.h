#pragma once

#include "game/interface/items/AskToPickupItem.h"

/// The travelling merchant's armour after Riviz is lost: the player can steal it himself, and feels bad about it.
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
