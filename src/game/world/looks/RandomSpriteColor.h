#pragma once

#include "engine/core/Component.h"

/// Gives its object some colour; what it does to the picture's colours goes the same way.
class RandomSpriteColor : public Component {
    COMPONENT(RandomSpriteColor, Component)
public:
    float saturationMin = 0;
    float saturationMax = 1;
    float valueMin = 0;
    float valueMax = 1;

    void FirstFrame() override;
};
