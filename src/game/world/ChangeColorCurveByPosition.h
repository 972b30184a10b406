#pragma once

#include "engine/core/Component.h"

class ColorCurve;

/// Colours the picture by how far the player has come from one point to another.
class ChangeColorCurveByPosition : public Component {
    COMPONENT(ChangeColorCurveByPosition, Component)
public:
    /// As it looks at the one point and at the other.
    Ref<ColorCurve> startColorCurve;
    Ref<ColorCurve> endColorCurve;
    Vector3 startPosition;
    Vector3 endPosition;
    bool isInArea = false;
    float lerpTime = 0.3f;
    float totalDistance = 0;
    /// Where he goes to, from the point where he came in.
    Ref<ColorCurve> currentColorCurve;
    Vector3 currentStartPoint;

    void FirstFrame() override;
    void Frame() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
