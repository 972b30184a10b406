#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Color.h"

/// Colours what lies behind everything by how far the player has come from one point to another.
class ChangeBackgroundColorByPosition : public Component {
    COMPONENT(ChangeBackgroundColorByPosition, Component)
public:
    Color startColor;
    Color endColor;
    Vector3 startPosition;
    Vector3 endPosition;
    bool isInArea = false;
    float lerpSpeed = 0.1f;
    float totalDistance = 0;
    // As he goes, from the point where he came in.
    Color currentStartColor;
    Color currentEndColor{0, 0, 0, 0};
    Vector3 currentStartPoint;

    void FirstFrame() override;
    void Frame() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
