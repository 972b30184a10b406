/*
 * Opens the shop only if the base class and WeaponShopSceneController both allow it, and makes
 * `saidNo` the default for `shopAvailableSaidNoKey`.
 */
#include "game/story/town/BackalleyDudeShatteredShop.h"

#include "engine/data/Register.h"
#include "game/story/town/WeaponShopSceneController.h"

void BackalleyDudeShatteredShop::AuthoringDefaults() {
    Base::AuthoringDefaults();
    shopAvailableSaidNoKey = "saidNo";
}

bool BackalleyDudeShatteredShop::IsShopAvailable() { return Base::IsShopAvailable() && WeaponShopSceneController::ShopAvailable(); }

REGISTER_COMPONENT(BackalleyDudeShatteredShop)
