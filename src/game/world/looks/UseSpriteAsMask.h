#pragma once

#include "engine/core/Component.h"

class SpriteMask;
class SpriteRenderer;

/// Gives the SpriteMask on its object the shape that a figure's sprite has, frame by frame.
class UseSpriteAsMask : public Component {
    COMPONENT(UseSpriteAsMask, Component)
public:
    Ref<SpriteMask> spriteMask;
    Ref<SpriteRenderer> spriteRenderer;
    /// Without a `spriteRenderer`, the figure is the object so many parents up.
    int parentSprite = 0;

    void FirstFrame() override;
    void Frame() override;
};
