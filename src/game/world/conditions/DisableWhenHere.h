#pragma once

#include <vector>

#include "engine/core/Component.h"

class DisableContainer;

/// Switches containers when the player comes here.
class DisableWhenHere : public Component {
    COMPONENT(DisableWhenHere, Component)
public:
    std::vector<Ref<DisableContainer>> containers;
    /// On instead of off.
    bool enable = false;

    void TriggerEnter(Ref<Collider> other) override;
};
