/*
 * Moves the weapon shop's progress forward once, when the player's collider enters, and then
 * destroys itself.
 */
#include "game/story/town/ProgressWeaponShopArea.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/story/town/WeaponShopSceneController.h"

void ProgressWeaponShopArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    // The larger value wins: a shop at 3 isn't set back by an area with 2.
    WeaponShopSceneController::SetProgress(std::max(WeaponShopSceneController::GetProgress(), static_cast<WeaponShop>(setProgressTo)));
    Destroy();
}

REGISTER_COMPONENT(ProgressWeaponShopArea, FIELDS(setProgressTo))
