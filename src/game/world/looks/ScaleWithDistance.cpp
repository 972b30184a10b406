/*
 * Turns the share of the distance that the base class hands over into a size. FirstFrame settles
 * whether the renderer's size or the object's scale takes it, so a later change of the draw mode
 * is not noticed.
 */
#include "game/world/looks/ScaleWithDistance.h"

#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"

void ScaleWithDistance::FirstFrame() {
    Base::FirstFrame();
    spriteRenderer = Get<SpriteRenderer>();
    useRendererScale = spriteRenderer && spriteRenderer->mode != SpriteRenderer::Mode::Simple;
    if (!useRendererScale) return;
    originalXScale = spriteRenderer->size.x;
    originalYScale = spriteRenderer->size.y;
}

void ScaleWithDistance::DoDistanceLogic(float percentDistance) {
    const float scale = BlendUnclamped(minScale, maxScale, percentDistance);
    // The result replaces the size and doesn't multiply it. An axis that is switched off keeps its
    // first size here, but is set to 1 on the object.
    if (useRendererScale) spriteRenderer->size = {scaleX ? scale : originalXScale, scaleY ? scale : originalYScale};
    else object->SetScale({scaleX ? scale : 1, scaleY ? scale : 1, 1});
}

REGISTER_COMPONENT(ScaleWithDistance, FIELDS(minScale, maxScale, scaleX, scaleY))
