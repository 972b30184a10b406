#pragma once

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"

/// Makes its object bob up and down, or from side to side. No two do it in step.
class SineMovement : public Component {
    COMPONENT(SineMovement, Component)
public:
    float speed = 1;
    float distance = 1;
    bool xDirection = false;
    bool yDirection = true;
    static inline RunValue<float> stagger{0};
    float myStagger = 0;

    void FirstFrame() override;
    void Frame() override;
};
