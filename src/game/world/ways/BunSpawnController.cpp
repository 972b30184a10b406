#include "game/world/ways/BunSpawnController.h"

#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/SpawnPoint.h"

void BunSpawnController::BeforeSpawning() {
    if (!SaveManager::ShouldAssessBunSpawn()) return;
    const bool isBunThere = !SaveManager::IsRodazuInShattered() || SaveManager::IsPostGame();
    SaveManager::SetDeathSpawnScene(Scenes::ActiveName());
    SaveManager::SetDeathSpawnPoint(isBunThere ? bunSpawnPoint : originalSpawnPoint);
    SaveManager::SetBunHealingEnabled(isBunThere);
    SaveManager::SetAssessBunSpawn(false);
}

REGISTER_COMPONENT(BunSpawnController, FIELDS(bunSpawnPoint, originalSpawnPoint))
