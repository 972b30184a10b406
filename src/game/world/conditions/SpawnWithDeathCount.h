#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Record.h"

/// Things that are there only for those who have died often enough.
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
