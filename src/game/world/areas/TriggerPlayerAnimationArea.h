#pragma once

#include <string>

#include "engine/core/Component.h"

/// Sets off something in the player's animator.
class TriggerPlayerAnimationArea : public Component {
    COMPONENT(TriggerPlayerAnimationArea, Component)
public:
    std::string animationTrigger;
    bool doOnce = false;
    /// It names a state, not a trigger.
    bool asAnimState = false;

    void TriggerEnter(Ref<Collider> other) override;
};
