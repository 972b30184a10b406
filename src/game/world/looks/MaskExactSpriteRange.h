#pragma once

#include "engine/core/Component.h"

class SpriteMask;
class SpriteRenderer;

/// Lets the mask on its object cut only what is drawn right before or behind one sprite.
class MaskExactSpriteRange : public Component {
    COMPONENT(MaskExactSpriteRange, Component)
public:
    Ref<SpriteRenderer> spriteRenderer;
    /// In places of the drawing order.
    int threshold = 1;
    Ref<SpriteMask> mask;

    void Frame() override;
};
