#pragma once

#include "engine/core/Component.h"

class SpriteMask;
class SpriteRenderer;

/// Cuts a mask in the shape of what a figure shows.
class UseSpriteAsMask : public Component {
    COMPONENT(UseSpriteAsMask, Component)
public:
    Ref<SpriteMask> spriteMask;
    Ref<SpriteRenderer> spriteRenderer;
    /// Unless one is given, it is looked for so many parents up.
    int parentSprite = 0;

    void FirstFrame() override;
    void Frame() override;
};
