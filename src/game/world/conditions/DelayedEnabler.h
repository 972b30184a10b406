#pragma once

#include "engine/core/Component.h"

/// Switches objects on two frames after its own, for those that must not wake together with the rest of the scene.
class DelayedEnabler : public Component {
    COMPONENT(DelayedEnabler, Component)
public:
    std::vector<Ref<Object>> enableObjects;

    Routine WaitToEnable();

    // If it was switched off while it waited, it begins anew.
    void Enabled() override { WaitToEnable(); }
};
