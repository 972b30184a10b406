#pragma once

#include "game/world/ways/ISpawnController.h"

class SpawnPoint;

/// Chooses where the player wakes after his deaths: in Rodazu's care, who heals him. After the sad machine has crushed
/// her, and until the post-game, it is `originalSpawnPoint`.
class BunSpawnController : public ISpawnController {
    COMPONENT(BunSpawnController, ISpawnController)
public:
    Ref<SpawnPoint> bunSpawnPoint;
    Ref<SpawnPoint> originalSpawnPoint;

    void BeforeSpawning() override;
};
