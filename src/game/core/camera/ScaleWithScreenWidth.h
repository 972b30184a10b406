#pragma once

#include "engine/core/Component.h"

/// As wide as the screen asks for when the scene starts.
class ScaleWithScreenWidth : public Component {
    COMPONENT(ScaleWithScreenWidth, Component)
public:
    /// For each world unit that the screen shows.
    float factor = 0.04375f;
    float max = 3;
    float min = 1;

    void FirstFrame() override;
};
