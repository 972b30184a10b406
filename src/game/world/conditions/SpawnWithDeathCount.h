#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Record.h"

/// When the scene starts, destroys each listed object for which the player hasn't died often enough yet.
class SpawnWithDeathCount : public Component {
    COMPONENT(SpawnWithDeathCount, Component)
public:
    struct SpawnObject {
        RECORD(SpawnObject)
        int deathsToSpawn = 0;
        Ref<Object> obj;
    };

    std::vector<SpawnObject> objects;

    void FirstFrame() override;
};
