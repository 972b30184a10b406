#pragma once

#include "engine/core/Component.h"

class Animator;

/// Keeps several of the same kind from moving in step.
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
