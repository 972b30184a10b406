#pragma once

#include "game/world/scenery/Reflection.h"

/// Whoever moves makes waves.
class ReflectionWithRipples : public Reflection {
    COMPONENT(ReflectionWithRipples, Reflection)
public:
    Ref<Object> ripplePrefab;
    /// Seconds between two at least.
    float rippleInterval = 0.2f;
    /// Units in a frame.
    float rippleSpeedThreshold = 0.1f;
    TimedState rippleCooldown;
    Vector3 lastPos;

    void Frame() override;
};
