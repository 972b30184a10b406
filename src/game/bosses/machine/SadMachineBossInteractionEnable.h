#pragma once

#include "engine/core/Component.h"

class Interactive;

/// Lets the player talk to the sad machine once he has entered this area.
class SadMachineBossInteractionEnable : public Component {
    COMPONENT(SadMachineBossInteractionEnable, Component)
public:
    /// Unset: every sad machine in the scene.
    Ref<Interactive> sadMachine;

    void TriggerEnter(Ref<Collider> other) override;
};
