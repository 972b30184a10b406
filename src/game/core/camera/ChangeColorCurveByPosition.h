#pragma once

#include "game/core/camera/ChangeByPosition.h"

class ColorCurve;

/// Blends the colours of the whole picture from one ColorCurve to another as the player walks through the trigger area.
class ChangeColorCurveByPosition : public ChangeByPosition {
    COMPONENT(ChangeColorCurveByPosition, ChangeByPosition)
public:
    /// What the picture looks like at either of the two points.
    Ref<ColorCurve> startColorCurve;
    Ref<ColorCurve> endColorCurve;
    float lerpTime = 0.3f;
    /// That of the point to which the player walks.
    Ref<ColorCurve> currentColorCurve;

    void FirstFrame() override;

protected:
    void Turn(bool towardsEnd) override { currentColorCurve = towardsEnd ? endColorCurve : startColorCurve; }
    void Show(float part) override;
};
