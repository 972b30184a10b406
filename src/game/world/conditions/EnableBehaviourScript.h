#pragma once

#include "engine/core/Component.h"

/// Switches a component on when the player comes.
class EnableBehaviourScript : public Component {
    COMPONENT(EnableBehaviourScript, Component)
public:
    Ref<Component> script;

    void TriggerEnter(Ref<Collider> other) override;
};
