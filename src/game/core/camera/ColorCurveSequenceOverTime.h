#pragma once

#include <vector>

#include "engine/core/Component.h"

class ColorCurve;

/// Changes the colours of the whole picture again and again, from one ColorCurve to the next, while the player is in the trigger area.
class ColorCurveSequenceOverTime : public Component {
    COMPONENT(ColorCurveSequenceOverTime, Component)
public:
    bool sequenceActive = false;
    /// Seconds for each ColorCurve.
    float transitionTime = 10;
    std::vector<Ref<ColorCurve>> colorCurves;
    /// Where the sequence goes on when the player comes back.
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
