#pragma once

#include "engine/core/Component.h"

/// When the player enters this area with Joxxi, her picture shows for a while what she thinks of the place.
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
