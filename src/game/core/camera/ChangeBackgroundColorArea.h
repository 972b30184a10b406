#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Color.h"
#include "game/core/scene/ScreenEffects.h"

/// Changes what is seen where there is nothing, from here on.
class ChangeBackgroundColorArea : public Component {
    COMPONENT(ChangeBackgroundColorArea, Component)
public:
    Color backgroundColor;
    /// A rate, as for ScreenEffects::ChangeBackgroundColor.
    float lerpSpeed = 0.1f;

    void TriggerEnter(Ref<Collider> other) override;
};
