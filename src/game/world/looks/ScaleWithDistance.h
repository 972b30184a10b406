#pragma once

#include "game/core/entities/ObjectDistanceLogic.h"

class SpriteRenderer;

/// Makes its object grow as the player comes near.
class ScaleWithDistance : public ObjectDistanceLogic {
    COMPONENT(ScaleWithDistance, ObjectDistanceLogic)
public:
    float minScale = 0;
    float maxScale = 1;
    bool scaleX = true;
    bool scaleY = true;
    Ref<SpriteRenderer> spriteRenderer;
    /// A sliced or tiled sprite is drawn larger instead, so that its borders keep their size.
    bool useRendererScale = false;
    float originalXScale = 1;
    float originalYScale = 1;

    void FirstFrame() override;

protected:
    void DoDistanceLogic(float percentDistance) override;
};
