#pragma once

#include "engine/core/Component.h"

class Animator;

/// Lets an animation begin somewhere in the middle, or run at another speed. -1 leaves either as it is.
class AnimatorOffset : public Component {
    COMPONENT(AnimatorOffset, Component)
public:
    /// Unset: the one on its object, or the first below.
    Ref<Animator> animator;
    /// From 0, the start, to 1.
    float offset = -1;
    float speed = -1;

    void FirstFrame() override;
};
