#pragma once

#include "engine/core/Component.h"

class Interactive;

/// From here on the machine can be talked to.
class SadMachineBossInteractionEnable : public Component {
    COMPONENT(SadMachineBossInteractionEnable, Component)
public:
    /// Unset: every one in the scene.
    Ref<Interactive> sadMachine;

    void TriggerEnter(Ref<Collider> other) override;
};
