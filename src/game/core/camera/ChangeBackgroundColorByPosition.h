#pragma once

#include "engine/maths/Color.h"
#include "game/core/camera/ChangeByPosition.h"

/// Colours what lies behind everything by how far the player has come.
class ChangeBackgroundColorByPosition : public ChangeByPosition {
    COMPONENT(ChangeBackgroundColorByPosition, ChangeByPosition)
public:
    Color startColor;
    Color endColor;
    float lerpSpeed = 0.1f;
    // As he goes.
    Color currentStartColor;
    Color currentEndColor{0, 0, 0, 0};

    void FirstFrame() override;

protected:
    void Turn(bool towardsEnd) override;
    void Show(float part) override;
};
