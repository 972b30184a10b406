#pragma once

#include <string>

#include "engine/core/Component.h"

/// Changes how the camera looks at things from here on.
class CameraAnimArea : public Component {
    COMPONENT(CameraAnimArea, Component)
public:
    /// Of the camera's animator; empty for the usual one.
    std::string animState;
    float transitionTime = 0.25f;

    void TriggerEnter(Ref<Collider> other) override;
};
