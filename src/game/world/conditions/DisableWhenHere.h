#pragma once

#include <vector>

#include "engine/core/Component.h"

class DisableContainer;

/// Switches containers off, or on, when the player enters its trigger area. It does nothing when he leaves.
class DisableWhenHere : public Component {
    COMPONENT(DisableWhenHere, Component)
public:
    std::vector<Ref<DisableContainer>> containers;
    /// Switches them on instead of off.
    bool enable = false;

    void TriggerEnter(Ref<Collider> other) override;
};
