#pragma once

#include "game/world/things/Pickup.h"

/// Heals the player when he collects it.
class HealthUp : public Pickup {
    COMPONENT(HealthUp, Pickup)
public:
    int value = 1;
    Ref<Object> gainEffect;

    void Collect() override;
};
