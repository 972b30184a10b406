#pragma once

#include "engine/core/Component.h"

class SpawnPoint;

/// Once this scene has started, a player who dies wakes at `deathSpawnPoint`, until another place is set.
class ScenewideSetDeathSpawn : public Component {
    COMPONENT(ScenewideSetDeathSpawn, Component)
public:
    Ref<SpawnPoint> deathSpawnPoint;

    void FirstFrame() override;
};
