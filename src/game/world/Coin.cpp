/*
 * Pays out the coin's value, shows its effect if it has one, plays its sound and removes the coin.
 */
#include "game/world/Coin.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/AudioManager.h"
#include "game/core/GameController.h"

void Coin::Collect() {
    GameController::AddMoney(value);
    if (getCoinEffect) Instantiate(getCoinEffect, Position());
    AudioManager::PlaySound(getCoinSound);
    // Comes last, since the effect needs the coin's position.
    object->Destroy();
}

REGISTER_COMPONENT(Coin, FIELDS(value, getCoinSound, getCoinEffect))
