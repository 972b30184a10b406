#pragma once

#include "game/story/town/ShatteredShopScene.h"

/// Only who had a shop before can have lost it.
class BackalleyDudeShatteredShop : public ShatteredShopScene {
    COMPONENT(BackalleyDudeShatteredShop, ShatteredShopScene)
public:
    bool IsShopAvailable() override;
    void AuthoringDefaults() override;
};
