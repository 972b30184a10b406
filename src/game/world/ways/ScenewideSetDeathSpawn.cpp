#include "game/world/ways/ScenewideSetDeathSpawn.h"

#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/SpawnPoint.h"

void ScenewideSetDeathSpawn::FirstFrame() {
    // The player dreams, and has yet to wake at the place that was set before his death.
    if (SaveManager::PlayerIsDead() && SaveManager::GetDeathSpawnPoint()) return;
    SaveManager::SetDeathSpawnScene(Scenes::ActiveName());
    SaveManager::SetDeathSpawnPoint(deathSpawnPoint);
}

REGISTER_COMPONENT(ScenewideSetDeathSpawn, FIELDS(deathSpawnPoint))
