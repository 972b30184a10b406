#pragma once

#include "engine/core/Component.h"

/// Takes the player's control away when he enters this trigger area. He stands still until something else gives it back.
class StopPlayerArea : public Component {
    COMPONENT(StopPlayerArea, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
