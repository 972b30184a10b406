/*
 * Saves the scene and the name of the spawn point for the next death whenever a collider whose
 * object is the player enters; a later entry overwrites both values.
 */
#include "game/world/ways/SetDeathSpawnArea.h"

#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/SpawnPoint.h"

void SetDeathSpawnArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    SaveManager::SetDeathSpawnScene(thisScene ? Scenes::ActiveName() : sceneName);
    SaveManager::SetDeathSpawnPoint(spawnPoint ? spawnPoint->object->GetName() : spawnPointName);
}

REGISTER_COMPONENT(SetDeathSpawnArea, FIELDS(thisScene, sceneName, spawnPoint, spawnPointName))
