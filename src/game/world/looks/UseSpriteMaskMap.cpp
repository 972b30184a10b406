/*
 * Builds a lookup from picture to mask on the first frame, then compares the shown picture with
 * the last one handled and swaps the mask when it differs.
 */
#include "game/world/looks/UseSpriteMaskMap.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteMask.h"
#include "engine/graphics/SpriteRenderer.h"

void UseSpriteMaskMap::FirstFrame() {
    spriteMask = Get<SpriteMask>();
    spriteRenderer = object->GetAbove<SpriteRenderer>();
    for (size_t i = 0; i < std::min(sprites.size(), masks.size()); ++i) {
        // A picture without a mask counts as unlisted; of duplicates, the first pair stays.
        if (masks[i]) spriteMap.emplace(sprites[i], masks[i]);
    }
    Refresh();
}

void UseSpriteMaskMap::Refresh() {
    currentSprite = spriteRenderer->sprite;
    const auto found = spriteMap.find(currentSprite);
    spriteMask->sprite = found == spriteMap.end() ? nullptr : found->second;
    if (useLocalScaleForSpriteFlip) object->SetScale({spriteRenderer->flipX ? -1.0f : 1.0f, spriteRenderer->flipY ? -1.0f : 1.0f, 1});
}

void UseSpriteMaskMap::Frame() {
    // Forgetting the picture too lets the same one bring its mask back when it reappears.
    if (!spriteRenderer || !spriteRenderer->sprite) currentSprite = spriteMask->sprite = nullptr;
    else if (spriteRenderer->sprite != currentSprite && spriteMap.contains(spriteRenderer->sprite)) Refresh();
}

REGISTER_COMPONENT(UseSpriteMaskMap, FIELDS(sprites, masks, useLocalScaleForSpriteFlip))
