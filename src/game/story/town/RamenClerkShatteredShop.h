#pragma once

#include "game/story/town/ShatteredShopScene.h"

/// The ramen clerk in the broken world, where he sells without his shop. There is no door any more, and still a customer has come in.
class RamenClerkShatteredShop : public ShatteredShopScene {
    COMPONENT(RamenClerkShatteredShop, ShatteredShopScene)
};
