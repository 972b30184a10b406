#pragma once

#include "engine/core/Component.h"

/// The beaten flamingo as it flies away, smaller and smaller.
class FlamingoFlyAway : public Component {
    COMPONENT(FlamingoFlyAway, Component)
public:
    Ref<Object> moveToPoint;
    float speed = 0.01f;
    float startDistance = 0;

    void FirstFrame() override;
    void Frame() override;
};
