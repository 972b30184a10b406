#pragma once

#include "engine/core/Component.h"

/// Joxxi shows what she thinks of this place when she comes here with the player.
class StudentFoxFollowSpriteArea : public Component {
    COMPONENT(StudentFoxFollowSpriteArea, Component)
public:
    enum class SpriteSet { Worry };

    SpriteSet spriteSet = SpriteSet::Worry;
    /// Seconds.
    float duration = 20;
    bool once = true;

    void TriggerEnter(Ref<Collider> other) override;
};
