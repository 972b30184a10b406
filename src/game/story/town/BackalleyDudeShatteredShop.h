#pragma once

#include "game/story/town/ShatteredShopScene.h"

/// The alley man in the broken world, where he sells in the open. He does so only if he had his weapon shop before.
class BackalleyDudeShatteredShop : public ShatteredShopScene {
    COMPONENT(BackalleyDudeShatteredShop, ShatteredShopScene)
public:
    bool IsShopAvailable() override;
    void AuthoringDefaults() override;
};
