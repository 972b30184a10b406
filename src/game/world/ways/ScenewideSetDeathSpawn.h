#pragma once

#include "engine/core/Component.h"

class SpawnPoint;

/// Whoever dies after having been in this scene wakes at its spawn point.
class ScenewideSetDeathSpawn : public Component {
    COMPONENT(ScenewideSetDeathSpawn, Component)
public:
    Ref<SpawnPoint> deathSpawnPoint;

    void FirstFrame() override;
};
