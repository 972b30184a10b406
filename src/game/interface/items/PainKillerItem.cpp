/*
 * Plays the sound and leaves the effect to the player. The result is always true, so UseItem takes
 * one away each time.
 */
#include "game/interface/items/PainKillerItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"

bool PainKillerItem::PerformItemAction() {
    AudioManager::PlaySound(useSound);
    ScenePlayer::player->UsePainkillers();
    return true;
}

REGISTER_COMPONENT(PainKillerItem, FIELDS(useSound))
