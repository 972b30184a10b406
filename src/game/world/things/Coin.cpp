/*
 * Collecting pays out the value, then removes the whole object; the effect is made as an object of
 * its own, not as part of the coin.
 */
#include "game/world/things/Coin.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/sound/AudioManager.h"

void Coin::Collect() {
    PlayerGear::AddMoney(value);
    if (getCoinEffect) Instantiate(getCoinEffect, Position());
    AudioManager::PlaySound(getCoinSound);
    object->Destroy();
}

REGISTER_COMPONENT(Coin, FIELDS(value, getCoinSound, getCoinEffect))
