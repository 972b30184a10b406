/*
 * Picks a sprite by a seeded index into the list; an empty list keeps the renderer's sprite, any
 * other needs a SpriteRenderer on the same object.
 */
#include "game/world/scenery/Foliage.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/scene/GameSystem.h"

void Foliage::FirstFrame() {
    if (randomSprite.empty()) return;
    Get<SpriteRenderer>()->sprite = randomSprite[static_cast<size_t>(GameSystem::GetSeededRange(0, static_cast<int>(randomSprite.size())))];
}

REGISTER_COMPONENT(Foliage, FIELDS(randomSprite))
REGISTER_COMPONENT(ForestForegroundTile)
