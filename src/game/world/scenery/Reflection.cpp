/*
 * Finds the renderer to be mirrored, in the parent or in a tagged object below it, and follows it
 * each frame. Frame copies the sprite first, then places the image from the bounds of both
 * renderers, the offset for that sprite and the mirror height. Without a renderer to follow, the
 * reflection destroys its own object.
 */
#include "game/world/scenery/Reflection.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"

void Reflection::FirstFrame() {
    myRenderer = object->GetBelow<SpriteRenderer>(true);
    if (const Ref<Object> parent = object->Parent()) {
        reflectionRenderer = parent->Get<SpriteRenderer>();
        if (!reflectionRenderer) reflectionRenderer = GetMainSpriteRendererInChildren(parent);
    }
    if (!reflectionRenderer) object->Destroy();
}

Ref<SpriteRenderer> Reflection::GetMainSpriteRendererInChildren(Ref<Object> parent) {
    for (const Ref<Object>& each : parent->Tree()) {
        // The first tagged object decides: if it has no renderer, the result is null and the
        // search goes no further.
        if (each != parent && each->HasTag("MainSprite")) return each->Get<SpriteRenderer>();
    }
    return nullptr;
}

void Reflection::Frame() {
    if (!reflectionRenderer) return object->Destroy();
    if (useParentSprite) {
        myRenderer->sprite = reflectionRenderer->sprite;
        myRenderer->flipX = reflectionRenderer->flipX;
        // Inverted, so a parent that is itself flipped gets an upright image.
        myRenderer->flipY = !reflectionRenderer->flipY;
    }
    const Vector3 place = reflectionRenderer->Position();
    // Two half heights apart, the pictures touch edge to edge. With half heights of 1 each, a
    // parent at y = 5, an offset of 0.25 and no mirror object, the image lies at 5 - 2 + 0.25 =
    // 3.25.
    const float halves = reflectionRenderer->Bounds().extents.y + myRenderer->Bounds().extents.y;
    const float offset = GetOffset(myRenderer->sprite);
    SetReflectionPosition(is3d ? Vector3(place.x, place.y, halves - offset - place.z)
                               : Vector3(place.x, place.y - GetMirrorOffset() - halves + offset, place.z));
}

void Reflection::SetOffsetOverrides(const std::vector<ReflectionOffsetOveride>& overrides) {
    for (const ReflectionOffsetOveride& each : overrides) {
        // Entries from earlier calls stay, and a sprite listed twice keeps the last offset.
        for (const Ref<Sprite>& sprite : each.sprites) offsetOverrides[sprite] = each.overrideOffset;
    }
}

float Reflection::GetOffset(const Ref<Sprite>& sprite) const {
    const auto found = offsetOverrides.find(sprite);
    return found == offsetOverrides.end() ? yOffset : found->second;
}

float Reflection::GetMirrorOffset() const { return reflectionVerticalMirror ? reflectionVerticalMirror->LocalPosition().y * 2 : 0; }

REGISTER_COMPONENT(Reflection, FIELDS(yOffset, useParentSprite, is3d))
