#pragma once

#include "game/core/camera/ChangeByPosition.h"

class ColorCurve;

/// Colours the picture by how far the player has come.
class ChangeColorCurveByPosition : public ChangeByPosition {
    COMPONENT(ChangeColorCurveByPosition, ChangeByPosition)
public:
    /// As it looks at the one point and at the other.
    Ref<ColorCurve> startColorCurve;
    Ref<ColorCurve> endColorCurve;
    float lerpTime = 0.3f;
    /// Where he goes to.
    Ref<ColorCurve> currentColorCurve;

    void FirstFrame() override;

protected:
    void Turn(bool towardsEnd) override { currentColorCurve = towardsEnd ? endColorCurve : startColorCurve; }
    void Show(float part) override;
};
