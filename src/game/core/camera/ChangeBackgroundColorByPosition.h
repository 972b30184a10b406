#pragma once

#include "engine/maths/Color.h"
#include "game/core/camera/ChangeByPosition.h"

/// Blends the colour behind everything in the scene from one to another as the player walks through the trigger area.
class ChangeBackgroundColorByPosition : public ChangeByPosition {
    COMPONENT(ChangeBackgroundColorByPosition, ChangeByPosition)
public:
    Color startColor;
    Color endColor;
    float lerpSpeed = 0.1f;
    // The colours behind the player and before him, whichever way he walks.
    Color currentStartColor;
    Color currentEndColor{0, 0, 0, 0};

    void FirstFrame() override;

protected:
    void Turn(bool towardsEnd) override;
    void Show(float part) override;
};
