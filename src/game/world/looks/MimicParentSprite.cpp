/*
 * Settles both renderers in the first frame, then copies the chosen properties from one to the
 * other each frame. A `targetRenderer` or parent that changes later is not noticed.
 */
#include "game/world/looks/MimicParentSprite.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"

void MimicParentSprite::FirstFrame() {
    myRenderer = Get<SpriteRenderer>();
    mainRenderer = targetRenderer;
    // An object without a parent and without a target ends up with no source, and Frame then does
    // nothing.
    if (!mainRenderer && object->Parent()) mainRenderer = object->Parent()->Get<SpriteRenderer>();
}

void MimicParentSprite::Frame() {
    if (!mainRenderer || !myRenderer) return;
    // Who is hidden has no copy either.
    if (mimicSprite) myRenderer->sprite = mainRenderer->IsEnabled() ? mainRenderer->sprite : nullptr;
    if (mimicSpriteFlipX) myRenderer->flipX = mainRenderer->flipX;
    if (mimicSpriteFlipY) myRenderer->flipY = mainRenderer->flipY;
    if (mimicSpriteMaskInteraction) myRenderer->maskUse = mainRenderer->maskUse;
    // Mode, size and scale belong together and come last, so leaving here skips nothing else.
    if (!mimicSpriteSize) return;
    myRenderer->mode = mainRenderer->mode;
    myRenderer->size = mainRenderer->size;
    object->SetScale(mainRenderer->object->Scale());
}

REGISTER_COMPONENT(MimicParentSprite, FIELDS(mimicSprite, mimicSpriteFlipX, mimicSpriteFlipY, mimicSpriteMaskInteraction, mimicSpriteSize, targetRenderer))
