#pragma once

#include "engine/core/Component.h"

class SpriteRenderer;

/// Looks like its parent's sprite, in all that is chosen.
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
    /// Another one than the parent's.
    Ref<SpriteRenderer> targetRenderer;

    void FirstFrame() override;
    void Frame() override;
};
