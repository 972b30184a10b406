/*
 * Draws tinted copies of a letter behind it, for outlines and flickering shadows. AddMimicSprites
 * finds out how the letter is drawn and uses the Repeat that fits, once for each offset; every
 * copy then goes through ModfyMimicSprite, where a kind of modifier can change it further. Scene
 * letters get their copies as children, one step back in drawing order, while canvas letters get
 * them as neighbours that are drawn earlier.
 */
#include "game/dialog/HyperTextSpriteMimicModifyer.h"

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/core/Object.h"
#include "engine/data/Copier.h"
#include "engine/data/Register.h"
#include "engine/graphics/Font.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TextMesh.h"
#include "game/dialog/ObjectCharacter.h"
#include "game/world/scenery/RandomTranslationFicker.h"

namespace {

/// As a child of what it repeats, it has its size and turn already.
Ref<Object> MakeMimic(const Renderer& original, const Vector3& offset, const Color& color, Renderer& mimic) {
    mimic.sortingLayer = original.sortingLayer;
    // One step behind the original: an order of 5 gives 4.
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

/// Letters without a picture are texts, and those have a size of their own.
Vector3 InsideOf(const Object& text, const Vector3& offset) {
    const Vector3& scale = text.Scale();
    // A child's place is multiplied by the scale of the text, so it is divided here first: at a
    // scale of 0.5, an offset of 0.1 becomes 0.2 and shows as 0.1. No part of the scale may be 0.
    return {offset.x / scale.x, offset.y / scale.y, offset.z / scale.z};
}

Ref<Object> Repeat(const TextMesh& original, const Vector3& offset, const Color& color) {
    const Ref<TextMesh> mimic = Object::Make("Mimic", original.object)->Add<TextMesh>();
    // Copies colour and order along with the rest, so MakeMimic has to set its own values
    // afterwards.
    Copier::CopyFields(*mimic, original);
    mimic->material = nullptr;
    return MakeMimic(original, InsideOf(*original.object, offset), color, *mimic);
}

/// Children are drawn over their parents in a canvas, so it goes beside the image or label, as the first.
template <std::derived_from<CanvasElement> Element>
Ref<Object> Repeat(const Element& original, const Vector3& offset, const Color& color) {
    const Ref<Object> mimic = Object::Make("Mimic", original.object);
    const Ref<CanvasRect> rect = mimic->Add<CanvasRect>(), originalRect = original.template Get<CanvasRect>();
    rect->SetPivot(originalRect->Pivot());
    rect->SetSize(originalRect->Size());
    const Ref<Element> element = mimic->Add<Element>();
    Copier::CopyFields(*element, original);
    element->material = nullptr;
    element->color = color;
    // Comes after CopyFields, which would bring back the original's value. A copy must not catch
    // what is meant for the letter.
    element->catchesPointer = false;
    // Placed while still a child, where the offset counts from the letter; only then does it move
    // beside it.
    mimic->SetLocalPosition(InsideOf(*original.object, offset));
    mimic->SetParent(original.object->Parent());
    mimic->MoveToFront();
    return mimic;
}
}

void HyperTextSpriteMimicModifyer::AddMimicSprites(const ObjectCharacter& glyph, const std::vector<Vector3>& offsets) const {
    const auto repeat = [&](const auto& original) {
        // The type of the original picks the Repeat. Copies take the letter as it is now, so a
        // picture it is given later doesn't reach them.
        for (const Vector3& offset : offsets) ModfyMimicSprite(Repeat(*original, offset, color));
    };
    // The first kind found is repeated, and the others are not looked for.
    if (const Ref<SpriteRenderer> sprite = glyph.obj->GetBelow<SpriteRenderer>(true)) {
        // There's nothing to see of a space.
        if (sprite->sprite) repeat(sprite);
    } else if (const Ref<Image> image = glyph.obj->GetBelow<Image>(true)) {
        if (image->sprite) repeat(image);
    } else if (const Ref<Label> label = glyph.obj->GetBelow<Label>(true)) {
        repeat(label);
    } else if (const Ref<TextMesh> mesh = glyph.obj->GetBelow<TextMesh>(true)) {
        repeat(mesh);
    }
}

void HyperTextOutlineModifyer::ModifyInternal(ObjectCharacter& glyph) const {
    constexpr float step = ONE_PIXEL_DISTANCE;
    // Four copies, one step to each side, show as a rim around the letter.
    AddMimicSprites(glyph, {{step, 0, 0}, {-step, 0, 0}, {0, step, 0}, {0, -step, 0}});
}

void HyperTextGlitchShadowModifyer::ModfyMimicSprite(Ref<Object> mimic) const {
    const Ref<RandomTranslationFicker> flicker = mimic->Add<RandomTranslationFicker>();
    flicker->minFlickerFrequency = minFlickerFrequency;
    flicker->maxFlickerFrequency = maxFlickerFrequency;
    flicker->minFlickerDistance = minFlickerDistance;
    flicker->maxFlickerDistance = maxFlickerDistance;
    // Multiplies, so that a scale the mimic already has still counts.
    mimic->SetScale(mimic->Scale() * size);
}

REGISTER_COMPONENT(HyperTextSpriteMimicModifyer, FIELDS(color))
REGISTER_COMPONENT(HyperTextShadowModifyer, FIELDS(position))
REGISTER_COMPONENT(HyperTextOutlineModifyer)
REGISTER_COMPONENT(HyperTextGlitchShadowModifyer, FIELDS(size, minFlickerFrequency, maxFlickerFrequency, minFlickerDistance, maxFlickerDistance))
