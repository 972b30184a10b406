/*
 * Sets the scene and point of the next death spawn, and with them whether healing is active, once
 * for each time that assessBunSpawn is raised.
 */
#include "game/world/ways/BunSpawnController.h"

#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/SpawnPoint.h"

void BunSpawnController::BeforeSpawning() {
    if (!Story::assessBunSpawn) return;
    const bool isBunThere = !Story::bunCrushed || Story::postGame;
    SaveManager::SetDeathSpawnScene(Scenes::ActiveName());
    SaveManager::SetDeathSpawnPoint(isBunThere ? bunSpawnPoint : originalSpawnPoint);
    Story::bunHealingActive = isBunThere;
    // Lowered again, so that later spawns keep this choice.
    Story::assessBunSpawn = false;
}

REGISTER_COMPONENT(BunSpawnController, FIELDS(bunSpawnPoint, originalSpawnPoint))
