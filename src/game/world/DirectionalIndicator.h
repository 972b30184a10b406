#pragma once

#include "engine/core/Component.h"

/// An arrow that points at something outside the screen.
class DirectionalIndicator : public Component {
    COMPONENT(DirectionalIndicator, Component)
public:
    Ref<Object> target;

    void SetTarget(Ref<Object> aTarget) { target = aTarget; }
};
