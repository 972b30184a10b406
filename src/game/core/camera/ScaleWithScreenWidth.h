#pragma once

#include "engine/core/Component.h"

/// Stretches its object to suit the width of the view when the scene starts.
class ScaleWithScreenWidth : public Component {
    COMPONENT(ScaleWithScreenWidth, Component)
public:
    /// The scale for each world unit that the view is wide, kept between `min` and `max`.
    float factor = 0.04375f;
    float max = 3;
    float min = 1;

    void FirstFrame() override;
};
