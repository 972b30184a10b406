#pragma once

#include <string>

#include "engine/core/Component.h"

class Animator;

/// Sets off an animation of the scenery.
class AnimationTriggerArea : public Component {
    COMPONENT(AnimationTriggerArea, Component)
public:
    Ref<Animator> animator;
    std::string trigger;
    bool onlyOnce = false;

    void TriggerEnter(Ref<Collider> other) override;
};
