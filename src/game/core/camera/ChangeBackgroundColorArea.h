#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Color.h"
#include "game/core/scene/ScreenEffects.h"

/// Changes the colour behind everything in the scene when the player comes into the trigger area. It stays so when he leaves.
class ChangeBackgroundColorArea : public Component {
    COMPONENT(ChangeBackgroundColorArea, Component)
public:
    Color backgroundColor;
    /// A rate, as for ScreenEffects::ChangeBackgroundColor.
    float lerpSpeed = 0.1f;

    void TriggerEnter(Ref<Collider> other) override;
};
