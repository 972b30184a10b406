#pragma once

#include "game/world/ways/ISpawnController.h"

class SpawnPoint;

/// Where the dead wake: in the bun's care, or where they did before it, once it has been crushed.
class BunSpawnController : public ISpawnController {
    COMPONENT(BunSpawnController, ISpawnController)
public:
    Ref<SpawnPoint> bunSpawnPoint;
    Ref<SpawnPoint> originalSpawnPoint;

    void BeforeSpawning() override;
};
