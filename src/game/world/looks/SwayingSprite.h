#pragma once

#include "engine/graphics/SpriteRenderer.h"

/// A treetop that leans with the wind by a pixel; gusts wander over the land from the left.
class SwayingSprite : public SpriteRenderer {
    COMPONENT(SwayingSprite, SpriteRenderer)
public:
    /// The lower part of the picture that stands still.
    float stem = 0.3f;
    float gustSeconds = 5;

    void Draw(Painter& painter) const override;
};
