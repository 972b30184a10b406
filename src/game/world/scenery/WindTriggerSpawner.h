#pragma once

#include "engine/core/Component.h"

/// Sends a gust over the land now and then.
class WindTriggerSpawner : public Component {
    COMPONENT(WindTriggerSpawner, Component)
public:
    /// Its children are the parts of the gust that move.
    Ref<Object> windPrefab;

    void Enabled() override;

private:
    Routine WindSpawnerEnumerator();
    void SpawnWind();
};
