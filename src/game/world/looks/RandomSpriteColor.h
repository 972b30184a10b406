#pragma once

#include "engine/core/Component.h"

/// When its object starts, gives all sprites on it and below one random colour. The ChangeColorCurvesAreas there tint the screen alike.
class RandomSpriteColor : public Component {
    COMPONENT(RandomSpriteColor, Component)
public:
    float saturationMin = 0;
    float saturationMax = 1;
    float valueMin = 0;
    float valueMax = 1;

    void FirstFrame() override;
};
