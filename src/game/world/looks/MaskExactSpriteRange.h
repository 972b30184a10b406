#pragma once

#include "engine/core/Component.h"

class SpriteMask;
class SpriteRenderer;

/// Lets the mask on its object cut only what is drawn right before or behind one sprite.
class MaskExactSpriteRange : public Component {
    COMPONENT(MaskExactSpriteRange, Component)
public:
    Ref<SpriteRenderer> spriteRenderer;
    /// How far before and behind the sprite the mask still cuts, in places of the drawing order.
    int threshold = 1;
    Ref<SpriteMask> mask;

    void Frame() override;
};
