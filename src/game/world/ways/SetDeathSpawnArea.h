#pragma once

#include <string>

#include "engine/core/Component.h"

class SpawnPoint;

/// Once the player has entered this trigger area, he wakes at its spawn point when he dies, until another place is set.
class SetDeathSpawnArea : public Component {
    COMPONENT(SetDeathSpawnArea, Component)
public:
    /// The spawn point stands in this scene, otherwise in the one that `sceneName` names.
    bool thisScene = true;
    std::string sceneName;
    Ref<SpawnPoint> spawnPoint;
    /// The name of a spawn point in another scene. It counts if `spawnPoint` is unset.
    std::string spawnPointName;

    void TriggerEnter(Ref<Collider> other) override;
};
