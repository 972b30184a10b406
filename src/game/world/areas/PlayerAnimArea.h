#pragma once

#include <string>

#include "engine/core/Component.h"

/// Puts the player's animator into a state when he enters the trigger area.
class PlayerAnimArea : public Component {
    COMPONENT(PlayerAnimArea, Component)
public:
    std::string animStateName;
    bool alsoAnimatePartners = false;

    void TriggerEnter(Ref<Collider> other) override;
};
