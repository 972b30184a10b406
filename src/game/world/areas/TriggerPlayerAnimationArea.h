#pragma once

#include <string>

#include "engine/core/Component.h"

/// Sets a trigger of the player's animator when he enters this trigger area.
class TriggerPlayerAnimationArea : public Component {
    COMPONENT(TriggerPlayerAnimationArea, Component)
public:
    std::string animationTrigger;
    bool doOnce = false;
    /// `animationTrigger` names a state to play, not a trigger.
    bool asAnimState = false;

    void TriggerEnter(Ref<Collider> other) override;
};
