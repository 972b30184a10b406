#pragma once

#include <string>

#include "engine/core/Component.h"

/// Puts the camera into another animation state, such as a wider view, when the player comes into the trigger area. It stays so when he leaves.
class CameraAnimArea : public Component {
    COMPONENT(CameraAnimArea, Component)
public:
    /// A state of the camera's animator; empty for the usual one.
    std::string animState;
    float transitionTime = 0.25f;

    void TriggerEnter(Ref<Collider> other) override;
};
