#pragma once

#include "engine/core/Component.h"

/// Mirrors its object at random moments, sideways or upside down.
class RandomScaleFlip : public Component {
    COMPONENT(RandomScaleFlip, Component)
public:
    // Seconds between two turns.
    float minFlickerFrequency = 0.1f;
    float maxFlickerFrequency = 0.5f;
    Routine flickerCoroutine;
    bool immediateFlickerOnStart = true;
    bool doInitialDelay = true;
    float initialDelay = 0;

    void Enabled() override;
    void FirstFrame() override;

private:
    Routine FlickerRoutine();
    void Flip();
};
