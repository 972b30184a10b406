#pragma once

#include "engine/core/Component.h"

class SpriteRenderer;

/// Makes the sprite on its object look like its parent's, each frame, in all that is chosen here.
class MimicParentSprite : public Component {
    COMPONENT(MimicParentSprite, Component)
public:
    bool mimicSprite = true;
    bool mimicSpriteFlipX = true;
    bool mimicSpriteFlipY = true;
    bool mimicSpriteMaskInteraction = true;
    bool mimicSpriteSize = true;
    Ref<SpriteRenderer> mainRenderer;
    Ref<SpriteRenderer> myRenderer;
    /// The sprite to copy. Unset: the parent's.
    Ref<SpriteRenderer> targetRenderer;

    void FirstFrame() override;
    void Frame() override;
};
