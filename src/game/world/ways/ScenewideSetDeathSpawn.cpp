#include "game/world/ways/ScenewideSetDeathSpawn.h"

#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/SpawnPoint.h"

void ScenewideSetDeathSpawn::FirstFrame() {
    // A player who dreams here has yet to wake, where he was to.
    if (SaveManager::PlayerIsDead() && SaveManager::GetDeathSpawnPoint()) return;
    SaveManager::SetDeathSpawnScene(Scenes::ActiveName());
    SaveManager::SetDeathSpawnPoint(deathSpawnPoint);
}

REGISTER_COMPONENT(ScenewideSetDeathSpawn, FIELDS(deathSpawnPoint))
