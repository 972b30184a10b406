#pragma once

#include <vector>

#include "engine/core/Component.h"

class ColorCurve;

/// Colours the picture in one way after the other while the player is here.
class ColorCurveSequenceOverTime : public Component {
    COMPONENT(ColorCurveSequenceOverTime, Component)
public:
    bool sequenceActive = false;
    /// Seconds for each.
    float transitionTime = 10;
    std::vector<Ref<ColorCurve>> colorCurves;
    /// The next time, it goes on from here.
    int currentColorCurveIndex = 0;
    Routine colorSequenceCoroutine;

    void StartColorSequence();
    void StopColorSequence();

    void Enabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    Routine RunColorSequence();
};
