#pragma once

#include "game/world/scenery/Reflection.h"

/// A reflection in water that leaves ripples there while its figure moves.
class ReflectionWithRipples : public Reflection {
    COMPONENT(ReflectionWithRipples, Reflection)
public:
    Ref<Object> ripplePrefab;
    /// Seconds between two ripples at least.
    float rippleInterval = 0.2f;
    /// How fast the figure has to move for ripples, in units a frame.
    float rippleSpeedThreshold = 0.1f;
    TimedState rippleCooldown;
    Vector3 lastPos;

    void Frame() override;
};
