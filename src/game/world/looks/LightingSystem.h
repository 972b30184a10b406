#pragma once

#include "engine/core/Component.h"

/// Marks the object whose rotation and scale say how shadows fall in this scene.
class LightingSystem : public Component {
    COMPONENT(LightingSystem, Component)
};
