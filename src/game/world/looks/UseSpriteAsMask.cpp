/*
 * Finds a figure's renderer once, unless one is set already, and then copies its current sprite
 * into the mask each frame.
 */
#include "game/world/looks/UseSpriteAsMask.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteMask.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/world/looks/MirrorMainSprite.h"

void UseSpriteAsMask::FirstFrame() {
    spriteMask = Get<SpriteMask>();
    if (spriteRenderer) return;
    Ref<Object> figure = object;
    // Stops at the topmost object when there are fewer parents than asked for.
    for (int i = 0; i < parentSprite && figure->Parent(); ++i) figure = figure->Parent();
    spriteRenderer = MirrorMainSprite::FindMainSprite(figure);
}

void UseSpriteAsMask::Frame() {
    if (spriteRenderer) spriteMask->sprite = spriteRenderer->sprite;
}

REGISTER_COMPONENT(UseSpriteAsMask, FIELDS(spriteRenderer, parentSprite))
