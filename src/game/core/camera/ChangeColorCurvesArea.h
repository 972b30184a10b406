#pragma once

#include "engine/core/Component.h"

class ColorCurve;

/// Changes how the whole picture is coloured, from here on.
class ChangeColorCurvesArea : public Component {
    COMPONENT(ChangeColorCurvesArea, Component)
public:
    /// Unset: the neutral one.
    Ref<ColorCurve> colorCurve;
    float colorCurvesFactor = 1;
    float colorCurvesLerpSpeed = 0.3f;
    /// Areas with a lower one change nothing afterwards, unless this one lets them.
    int priority = 0;
    bool clearPriorityAfter = false;

    void TriggerEnter(Ref<Collider> other) override;
};
