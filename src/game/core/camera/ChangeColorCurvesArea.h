#pragma once

#include "engine/core/Component.h"

class ColorCurve;

/// Changes the colours of the whole picture when the player comes into the trigger area. They stay so when he leaves.
class ChangeColorCurvesArea : public Component {
    COMPONENT(ChangeColorCurvesArea, Component)
public:
    /// Unset: the colours as they are without any ColorCurve.
    Ref<ColorCurve> colorCurve;
    float colorCurvesFactor = 1;
    float colorCurvesLerpSpeed = 0.3f;
    /// Areas with a lower priority change nothing afterwards, unless `clearPriorityAfter` is set here.
    int priority = 0;
    bool clearPriorityAfter = false;

    void TriggerEnter(Ref<Collider> other) override;
};
