#pragma once

#include "engine/core/Component.h"

/// A sword that has lost its giant comes down beside whoever walks here.
class PostAbyssFallingSword : public Component {
    COMPONENT(PostAbyssFallingSword, Component)
public:
    Ref<Object> swordMoveContainer;
    // It doesn't fall beyond these.
    Ref<Object> leftBound;
    Ref<Object> rightBound;
    bool doOnce = true;

    void TriggerEnter(Ref<Collider> other) override;
};
