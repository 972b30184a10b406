/*
 * Using the item creates its prefab where the player stands and plays the sound, so there must be
 * a player. Nothing here acts on singleUse or autoUse.
 */
#include "game/interface/SpawnPrefabItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/AudioManager.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"

bool SpawnPrefabItem::PerformItemAction() {
    Instantiate(prefab, GameController::player->Position());
    AudioManager::PlaySound(useSound);
    return true;
}

REGISTER_COMPONENT(SpawnPrefabItem, FIELDS(prefab, useSound, singleUse, autoUse))
