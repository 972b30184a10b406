#pragma once

#include "engine/core/Component.h"

/// Makes its object grow and shrink a little at random moments: a flame, a light.
class RandomScaleFlicker : public Component {
    COMPONENT(RandomScaleFlicker, Component)
public:
    // Seconds between two changes.
    float minFlickerFrequency = 0.1f;
    float maxFlickerFrequency = 0.5f;
    float minFlickerSize = 0.9f;
    float maxFlickerSize = 1.1f;
    float originalScaleX = 1;
    float originalScaleY = 1;
    Routine flickerCoroutine;

    void Enabled() override;
    void FirstFrame() override;

private:
    Routine FlickerRoutine();
};
