#include "game/dialog/HyperTextSpriteMimicModifyer.h"

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Image.h"
#include "engine/core/Object.h"
#include "engine/data/Register.h"
#include "engine/graphics/Font.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TextMesh.h"
#include "game/dialog/ObjectCharacter.h"
#include "game/world/RandomTranslationFicker.h"

namespace {

/// As a child of what it repeats, it has its size and turn already.
Ref<Object> MakeMimic(const Renderer& original, const Vector3& offset, const Color& color, Renderer& mimic) {
    mimic.sortingLayer = original.sortingLayer;
    mimic.order = original.order - 1;
    mimic.color = color;
    mimic.object->SetLocalPosition(offset);
    return mimic.object;
}

Ref<Object> Repeat(const SpriteRenderer& original, const Vector3& offset, const Color& color) {
    const Ref<SpriteRenderer> mimic = Object::Make("Mimic", original.object)->Add<SpriteRenderer>();
    mimic->sprite = original.sprite;
    return MakeMimic(original, offset, color, *mimic);
}

Ref<Object> Repeat(const TextMesh& original, const Vector3& offset, const Color& color) {
    const Ref<TextMesh> mimic = Object::Make("Mimic", original.object)->Add<TextMesh>();
    mimic->text = original.text;
    mimic->font = original.font;
    mimic->fontSize = original.fontSize;
    mimic->characterSize = original.characterSize;
    mimic->anchor = original.anchor;
    mimic->alignment = original.alignment;
    mimic->usesMarkup = original.usesMarkup;
    const Vector3 scale = original.object->Scale();
    return MakeMimic(original, {offset.x / scale.x, offset.y / scale.y, offset.z / scale.z}, color, *mimic);
}

/// Children are drawn over their parents in a canvas, so it goes beside the image, as the first.
Ref<Object> Repeat(const Image& original, const Vector3& offset, const Color& color) {
    const Ref<Object> mimic = Object::Make("Mimic", original.object);
    const Ref<CanvasRect> rect = mimic->Add<CanvasRect>(), originalRect = original.Get<CanvasRect>();
    rect->SetPivot(originalRect->Pivot());
    rect->SetSize(originalRect->Size());
    const Ref<Image> image = mimic->Add<Image>();
    image->sprite = original.sprite;
    image->color = color;
    image->catchesPointer = false;
    mimic->SetLocalPosition(offset);
    mimic->SetParent(original.object->Parent());
    mimic->MoveToFront();
    return mimic;
}
}

void HyperTextSpriteMimicModifyer::AddMimicSprites(const ObjectCharacter& glyph, const std::vector<Vector3>& offsets) const {
    const auto repeat = [&](const auto& original) {
        for (const Vector3& offset : offsets) ModfyMimicSprite(Repeat(*original, offset, color));
    };
    if (const Ref<SpriteRenderer> sprite = glyph.obj->GetBelow<SpriteRenderer>(true)) {
        // There's nothing to see of a space.
        if (sprite->sprite) repeat(sprite);
    } else if (const Ref<Image> image = glyph.obj->GetBelow<Image>(true)) {
        if (image->sprite) repeat(image);
    } else if (const Ref<TextMesh> mesh = glyph.obj->GetBelow<TextMesh>(true)) {
        repeat(mesh);
    }
}

void HyperTextOutlineModifyer::ModifyInternal(ObjectCharacter& glyph) const {
    constexpr float step = ONE_PIXEL_DISTANCE;
    AddMimicSprites(glyph, {{step, 0, 0}, {-step, 0, 0}, {0, step, 0}, {0, -step, 0}});
}

void HyperTextGlitchShadowModifyer::ModfyMimicSprite(Ref<Object> mimic) const {
    const Ref<RandomTranslationFicker> flicker = mimic->Add<RandomTranslationFicker>();
    flicker->minFlickerFrequency = minFlickerFrequency;
    flicker->maxFlickerFrequency = maxFlickerFrequency;
    flicker->minFlickerDistance = minFlickerDistance;
    flicker->maxFlickerDistance = maxFlickerDistance;
    mimic->SetScale(mimic->Scale() * size);
}

REGISTER_COMPONENT(HyperTextSpriteMimicModifyer, FIELDS(color))
REGISTER_COMPONENT(HyperTextShadowModifyer, FIELDS(position))
REGISTER_COMPONENT(HyperTextOutlineModifyer)
REGISTER_COMPONENT(HyperTextGlitchShadowModifyer, FIELDS(size, minFlickerFrequency, maxFlickerFrequency, minFlickerDistance, maxFlickerDistance))
