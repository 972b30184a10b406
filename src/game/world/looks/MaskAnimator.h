#pragma once

#include <vector>

#include "engine/core/Component.h"

class Sprite;
class SpriteMask;

/// Shows `frames` in turn in the SpriteMask on its object: a mask that moves, such as the water round the player's boots.
class MaskAnimator : public Component {
    COMPONENT(MaskAnimator, Component)
public:
    float frameDuration = 0.25f;
    std::vector<Ref<Sprite>> frames;
    Ref<SpriteMask> spriteMask;
    int currentFrame = 0;
    float currentTime = 0;

    void FirstFrame() override;
    void Frame() override;
};
