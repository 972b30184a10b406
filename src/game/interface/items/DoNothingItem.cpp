/*
 * The whole use of the item is one sound, and it always reports success.
 */
#include "game/interface/items/DoNothingItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"

bool DoNothingItem::PerformItemAction() {
    AudioManager::PlaySound(useSound);
    return true;
}

REGISTER_COMPONENT(DoNothingItem, FIELDS(useSound))
