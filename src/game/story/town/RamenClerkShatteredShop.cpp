/*
 * Registers a clerk who takes all his behaviour from ShatteredShopScene.
 */
#include "game/story/town/RamenClerkShatteredShop.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(RamenClerkShatteredShop)
