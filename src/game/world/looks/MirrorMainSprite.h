#pragma once

#include "engine/core/Component.h"

class SpriteRenderer;

/// Shows the same picture as its parent's main sprite, each frame. It starts at that sprite's place.
class MirrorMainSprite : public Component {
    COMPONENT(MirrorMainSprite, Component)
public:
    Ref<SpriteRenderer> spriteRenderer;
    Ref<SpriteRenderer> mainSpriteRenderer;

    /// The renderer of an object or, if it has none, that of its child with the tag "MainSprite"; the last one counts.
    static Ref<SpriteRenderer> FindMainSprite(Ref<Object> anObject);

    void FirstFrame() override;
    void Frame() override;
};
