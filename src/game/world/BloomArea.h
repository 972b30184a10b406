#pragma once

#include "engine/core/Component.h"

/// While the player is inside, bright places shine. Of several such areas the one with the highest priority counts.
class BloomArea : public Component {
    COMPONENT(BloomArea, Component)
public:
    float bloomFactor = 0.5f;
    /// A rate, as for GameController::ChangeBloom.
    float bloomSpeed = 0.1f;
    /// Below 0 it doesn't count.
    int priority = 0;
    bool playerHere = false;

    void Enabled() override;
    void Disabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
