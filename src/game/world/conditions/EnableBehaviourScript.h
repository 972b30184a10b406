#pragma once

#include "engine/core/Component.h"

/// Switches a single component on when the player enters its trigger area.
class EnableBehaviourScript : public Component {
    COMPONENT(EnableBehaviourScript, Component)
public:
    Ref<Component> script;

    void TriggerEnter(Ref<Collider> other) override;
};
