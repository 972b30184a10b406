#pragma once

#include "engine/core/Component.h"

class Animator;

/// Starts its object's animation at a random moment of it, or at a random speed, so that several of the same kind don't move in step.
class AnimatorRandomOffset : public Component {
    COMPONENT(AnimatorRandomOffset, Component)
public:
    /// Unset: the one on its object, or the first below.
    Ref<Animator> animator;
    bool useRandomOffset = true;
    bool useRandomSpeed = false;
    float minSpeed = 0.5f;
    float maxSpeed = 1.5f;

    void FirstFrame() override;
};
