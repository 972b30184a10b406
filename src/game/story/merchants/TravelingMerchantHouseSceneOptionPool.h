#pragma once

#include "game/characters/scenes/NpcOptionPoolScene.h"

class TravelingMerchantHouseScene;

/// What the player may ask the travelling merchant over tea, after the night in his house.
class TravelingMerchantHouseSceneOptionPool : public NpcOptionPoolScene {
    COMPONENT(TravelingMerchantHouseSceneOptionPool, NpcOptionPoolScene)
public:
    Ref<TravelingMerchantHouseScene> houseScene;

    NextPoint GetNextPoint(const std::string& point) override;
};
