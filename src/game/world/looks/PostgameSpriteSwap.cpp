/*
 * Reads the story flag once, in the first frame, so a later change of it has no effect here.
 */
#include "game/world/looks/PostgameSpriteSwap.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/save/StoryValues.h"

void PostgameSpriteSwap::FirstFrame() {
    if (Story::postGame) renderer->sprite = postgameSprite;
}

REGISTER_COMPONENT(PostgameSpriteSwap, FIELDS(renderer, postgameSprite))
