#pragma once

#include "game/story/town/ShatteredShopScene.h"

/// There is no door any more, and still a customer has come in.
class RamenClerkShatteredShop : public ShatteredShopScene {
    COMPONENT(RamenClerkShatteredShop, ShatteredShopScene)
};
