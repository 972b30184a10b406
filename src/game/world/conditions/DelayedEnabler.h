#pragma once

#include "engine/core/Component.h"

/// Switches on what must not wake together with the rest of the scene.
class DelayedEnabler : public Component {
    COMPONENT(DelayedEnabler, Component)
public:
    std::vector<Ref<Object>> enableObjects;

    Routine WaitToEnable();

    // Begins anew when it was switched off while it waited.
    void Enabled() override { WaitToEnable(); }
};
