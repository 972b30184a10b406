#include "game/world/looks/PostgameSpriteSwap.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/save/SaveManager.h"

void PostgameSpriteSwap::FirstFrame() {
    if (SaveManager::IsPostGame()) renderer->sprite = postgameSprite;
}

REGISTER_COMPONENT(PostgameSpriteSwap, FIELDS(renderer, postgameSprite))
