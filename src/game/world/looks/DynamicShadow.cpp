#include "game/world/looks/DynamicShadow.h"

#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/world/looks/LightingSystem.h"

// Sprites stay for the whole run, so each is turned into a shadow once.
static RunValue<std::unordered_map<Ref<Sprite>, Ref<Sprite>>> shadows;

/// The shadow of a sprite: the same picture, which turns about the middle of its lower edge, where the feet are.
static Ref<Sprite> ShadowOf(const Ref<Sprite>& sprite) {
    if (!sprite) return nullptr;
    Ref<Sprite>& shadow = shadows[sprite];
    if (!shadow) shadow = Sprite::Make(sprite->GetName(), sprite->texture, sprite->pixels, {0.5f, 0}, sprite->pixelsPerUnit);
    return shadow;
}

void DynamicShadow::FirstFrame() {
    if (const Ref<Object> controller = Object::FindByTag("GameController")) lightingSystem = controller->GetBelow<LightingSystem>();
    spriteRenderer = Get<SpriteRenderer>();
    if (const Ref<Object> parent = object->Parent()) {
        parentSpriteRenderer = parent->Get<SpriteRenderer>();
        for (const Ref<SpriteRenderer>& each : parent->GetAllBelow<SpriteRenderer>()) {
            if (!parentSpriteRenderer && each != spriteRenderer) parentSpriteRenderer = each;
        }
    }
    if (spriteRenderer) spriteRenderer->color = shadowColor;
    if (useOwnTransform || !lightingSystem) return;
    object->SetRotation(lightingSystem->object->Rotation());
    object->SetScale(-lightingSystem->object->Scale());
}

void DynamicShadow::Frame() {
    if (!spriteRenderer || !parentSpriteRenderer || parentSpriteRenderer->sprite == previousParentSprite) return;
    previousParentSprite = parentSpriteRenderer->sprite;
    spriteRenderer->sprite = ShadowOf(previousParentSprite);
    spriteRenderer->flipX = parentSpriteRenderer->flipX;
    spriteRenderer->flipY = parentSpriteRenderer->flipY;
}

REGISTER_COMPONENT(DynamicShadow, FIELDS(shadowColor, useOwnTransform))
