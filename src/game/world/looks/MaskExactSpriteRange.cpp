/*
 * Moves the mask's sorting window along with the sprite each frame, so it stays right when the
 * sprite's layer or order changes.
 */
#include "game/world/looks/MaskExactSpriteRange.h"

#include "engine/data/Register.h"
#include "engine/graphics/SpriteMask.h"
#include "engine/graphics/SpriteRenderer.h"

void MaskExactSpriteRange::Frame() {
    if (!spriteRenderer) return;
    if (!mask) mask = Get<SpriteMask>();
    mask->isLimited = true;
    mask->frontLayer = mask->backLayer = spriteRenderer->sortingLayer;
    // At order 10 and threshold 1 the window runs from 9 to 11.
    mask->frontOrder = spriteRenderer->order + threshold;
    mask->backOrder = spriteRenderer->order - threshold;
}

REGISTER_COMPONENT(MaskExactSpriteRange, FIELDS(spriteRenderer, threshold))
