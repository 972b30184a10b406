#pragma once

#include "engine/core/Component.h"

/// An area on the way to the last door, after the final fight: a giant's sword comes down there when the player walks in.
class PostAbyssFallingSword : public Component {
    COMPONENT(PostAbyssFallingSword, Component)
public:
    Ref<Object> swordMoveContainer;
    // The sword falls where the player is, but not beyond these.
    Ref<Object> leftBound;
    Ref<Object> rightBound;
    bool doOnce = true;

    void TriggerEnter(Ref<Collider> other) override;
};
