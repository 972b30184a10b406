#pragma once

#include <string>

#include "engine/core/Component.h"

/// Puts the player into an animation state.
class PlayerAnimArea : public Component {
    COMPONENT(PlayerAnimArea, Component)
public:
    std::string animStateName;
    bool alsoAnimatePartners = false;

    void TriggerEnter(Ref<Collider> other) override;
};
