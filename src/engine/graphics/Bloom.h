#pragma once

#include "engine/core/Component.h"

/// Lets bright places shine beyond their edges, in all that the camera on its object has drawn.
class Bloom : public Component {
    COMPONENT(Bloom, Component)
public:
    /// 0 switches it off.
    float intensity = 0.5f;
    /// How bright a colour must be to shine, 0 to 1.
    float threshold = 0.7f;
};
