/*
 * Puts the prefab down at the player's position and plays a sound. The result is always true, so
 * singleUse alone decides whether UseItem takes the item away.
 */
#include "game/interface/items/SpawnPrefabItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"

bool SpawnPrefabItem::PerformItemAction() {
    Instantiate(prefab, ScenePlayer::player->Position());
    AudioManager::PlaySound(useSound);
    return true;
}

REGISTER_COMPONENT(SpawnPrefabItem, FIELDS(prefab, useSound, singleUse, autoUse))
