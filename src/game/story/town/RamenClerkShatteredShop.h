#pragma once

#include "game/story/town/ShatteredShopScene.h"

/// The ramen clerk in the broken world, where he sells without his shop.
class RamenClerkShatteredShop : public ShatteredShopScene {
    COMPONENT(RamenClerkShatteredShop, ShatteredShopScene)
};
