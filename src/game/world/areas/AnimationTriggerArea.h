#pragma once

#include <string>

#include "engine/core/Component.h"

class Animator;

/// Plays an animation of the scenery when the player enters its trigger area.
class AnimationTriggerArea : public Component {
    COMPONENT(AnimationTriggerArea, Component)
public:
    Ref<Animator> animator;
    std::string trigger;
    bool onlyOnce = false;

    void TriggerEnter(Ref<Collider> other) override;
};
