/*
 * Plays a sound when used and returns true, without any other effect.
 */
#include "game/interface/DoNothingItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/AudioManager.h"

bool DoNothingItem::PerformItemAction() {
    AudioManager::PlaySound(useSound);
    return true;
}

REGISTER_COMPONENT(DoNothingItem, FIELDS(useSound))
