#pragma once

#include "engine/core/Component.h"

/// Switches on what lies directly below its object when the player first enters its trigger area.
class SpawnerTrigger : public Component {
    COMPONENT(SpawnerTrigger, Component)
public:
    bool spawned = false;

    void TriggerEnter(Ref<Collider> other) override;
};
