#pragma once

#include "engine/core/Component.h"

/// Shines on solid things from far away, along its object's z axis.
class Light : public Component {
    COMPONENT(Light, Component)
public:
    float strength = 1;
    /// How much more of it outlines catch, where a surface turns away from the camera.
    float rim = 0.5f;
};
