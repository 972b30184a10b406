/*
 * Looks up the main renderer once and then copies its sprite alone, not its flip or colour. The
 * place is taken over in the first frame and not followed later.
 */
#include "game/world/looks/MirrorMainSprite.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"

Ref<SpriteRenderer> MirrorMainSprite::FindMainSprite(Ref<Object> anObject) {
    Ref<SpriteRenderer> found = anObject->Get<SpriteRenderer>();
    if (found) return found;
    // Only direct children are searched. The loop runs to its end, so a later tagged child
    // replaces an earlier one, even if it has no renderer.
    for (const Ref<Object>& child : anObject->Children()) {
        if (child->HasTag("MainSprite")) found = child->Get<SpriteRenderer>();
    }
    return found;
}

void MirrorMainSprite::FirstFrame() {
    spriteRenderer = Get<SpriteRenderer>();
    mainSpriteRenderer = FindMainSprite(object->Parent());
    if (mainSpriteRenderer) SetPosition(mainSpriteRenderer->Position());
}

void MirrorMainSprite::Frame() {
    if (mainSpriteRenderer) spriteRenderer->sprite = mainSpriteRenderer->sprite;
}

REGISTER_COMPONENT(MirrorMainSprite)
