#pragma once

#include "game/characters/scenes/NpcOptionPoolScene.h"

class TravelingMerchantHouseScene;

/// What one may ask him afterwards, over tea.
class TravelingMerchantHouseSceneOptionPool : public NpcOptionPoolScene {
    COMPONENT(TravelingMerchantHouseSceneOptionPool, NpcOptionPoolScene)
public:
    Ref<TravelingMerchantHouseScene> houseScene;

    NextPoint GetNextPoint(const std::string& point) override;
};
