#pragma once

#include <string>

#include "engine/core/Component.h"

class SpawnPoint;

/// Whoever dies after having been here wakes at its spawn point.
class SetDeathSpawnArea : public Component {
    COMPONENT(SetDeathSpawnArea, Component)
public:
    /// Otherwise the point stands in the scene named here.
    bool thisScene = true;
    std::string sceneName;
    Ref<SpawnPoint> spawnPoint;
    /// For one in another scene.
    std::string spawnPointName;

    void TriggerEnter(Ref<Collider> other) override;
};
