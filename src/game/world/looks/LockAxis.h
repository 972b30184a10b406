#pragma once

#include "engine/core/Component.h"

/// Keeps its object where it started along the chosen axes, however its parent moves.
class LockAxis : public Component {
    COMPONENT(LockAxis, Component)
public:
    bool lockXAxis = false;
    float xAxis = 0;
    bool lockYAxis = false;
    float yAxis = 0;
    bool lockZAxis = false;
    float zAxis = 0;

    void FirstFrame() override;
    void Frame() override;
};
