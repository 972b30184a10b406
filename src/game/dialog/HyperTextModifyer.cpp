/*
 * Carries out what each kind of modifier does to a letter. Modify is the way in: it runs
 * ModifyInternal and then notes the modification's name on the letter. Plain colours, rainbow and
 * sparks share the note "color" and can leave a letter alone that has it, so the order in which
 * modifiers are applied decides what stays. Most kinds change the letter's object, while a
 * character set may replace it altogether.
 */
#include "game/dialog/HyperTextModifyer.h"

#include "engine/audio/AudioClip.h"
#include "engine/canvas/Image.h"
#include "engine/core/Instantiate.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TextMesh.h"
#include "game/core/scene/GameController.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/ObjectCharacterSet.h"

namespace {
/// Of the letter itself, or the first below it. Letters that wait are inactive.
template <class T>
Ref<T> Find(const ObjectCharacter& glyph) {
    return glyph.obj->GetBelow<T>(true);
}

Color NextRainbowColor() {
    float& hue = HyperTextRandomColorModifyer::currentHue;
    // The hue is shared by all rainbow modifiers and goes on from letter to letter: 0.1, 0.2 and
    // so on, back to 0 once it is past 1.
    hue += 0.1f;
    if (hue > 1) hue = 0;
    return Color::FromHsv(hue, 1, 0.8f);
}
}

void HyperTextModifyer::Modify(ObjectCharacter& glyph) const {
    try {
        ModifyInternal(glyph);
        // Noted after the change, so that ModifyInternal sees what earlier modifiers noted and not
        // its own name. If it throws, this note is left out.
        glyph.ApplyModTag(GetModificationName());
    } catch (const std::exception&) {
        // The letter may be of a kind that has no such look; the text is readable all the same.
    }
}

// Sets the turn instead of adding to it, so applying it twice slants no further.
void HyperTextItalicsModifyer::ModifyInternal(ObjectCharacter& glyph) const {
    // Turned in depth, which looks like slanting from the front.
    glyph.obj->SetLocalRotation(Quaternion::FromAngles({25, 25, 0}));
}

void HyperTextColorModifyer::ModifyInternal(ObjectCharacter& glyph) const {
    if (!overrideOtherModifyers && glyph.CheckModApplied("color")) return;
    if (const Ref<SpriteRenderer> sprite = Find<SpriteRenderer>(glyph)) sprite->color = color;
    if (const Ref<CanvasElement> element = Find<CanvasElement>(glyph)) element->color = color;
    if (const Ref<TextMesh> mesh = Find<TextMesh>(glyph)) mesh->color = color;
}

void HyperTextRandomColorModifyer::ModifyInternal(ObjectCharacter& glyph) const {
    if (!overrideOtherModifyers && glyph.CheckModApplied("color")) return;
    // The hue moves on only when something is there to colour, so a letter with none of these
    // looks uses up no step.
    if (const Ref<SpriteRenderer> sprite = Find<SpriteRenderer>(glyph)) sprite->color = NextRainbowColor();
    if (const Ref<CanvasElement> element = Find<CanvasElement>(glyph)) element->color = NextRainbowColor();
    if (const Ref<TextMesh> mesh = Find<TextMesh>(glyph)) mesh->color = NextRainbowColor();
}

void HyperTextSizeModifyer::ModifyInternal(ObjectCharacter& glyph) const {
    // Sizes multiply: 2 and then 0.75 make 1.5. The size noted in the glyph has to follow the
    // scale of its object.
    glyph.obj->SetScale(glyph.obj->Scale() * size);
    glyph.size *= size;
}

void HyperTextCharSetModifyer::ModifyInternal(ObjectCharacter& glyph) const {
    if (!glyph.obj) return;
    ObjectCharacter replacement = characterSet->GetObject(glyph.character);
    if (Find<CanvasElement>(glyph) && !Find<CanvasElement>(replacement)) {
        // Letters made for the scene can't be seen in a canvas, but their pictures can.
        const Ref<SpriteRenderer> renderer = Find<SpriteRenderer>(replacement);
        if (renderer && Find<Image>(glyph)) {
            glyph.SetSprite(renderer->sprite);
            glyph.size = replacement.size;
        }
        // The glyph keeps its own object here and takes at most the picture and size, so the new
        // object has to be destroyed.
        return GameTools::DestoryObj(replacement.obj);
    }
    replacement.SetCharacterSet(characterSet);
    // What earlier modifiers did to the old object, such as its colour, goes with it. This has to
    // come before the assignment, after which the glyph refers to the new object.
    GameTools::DestoryObj(glyph.obj);
    glyph = std::move(replacement);
    GameController::TemporarilyHouse(glyph.obj);
}

void HyperTextSoundModifyer::ModifyInternal(ObjectCharacter& glyph) const { glyph.customSound = talkSound; }

void HyperTextSparkleModifyer::ModifyInternal(ObjectCharacter& glyph) const {
    if (!overrideOtherModifyers && glyph.CheckModApplied("color")) return;
    const Ref<Renderer> renderer = Find<Renderer>(glyph);
    // Without sparks to put in its place, the letter has to stay visible.
    if (!renderer || !DialogManager::sparkleTextObject) return;
    Instantiate(DialogManager::sparkleTextObject, renderer->object)->SetLocalPosition({});
    // Just the renderer goes. Its object stays, as the sparks hang on it.
    renderer->Destroy();
    // Sparks keep the colour they have.
    glyph.ApplyModTag("color");
}

void HyperTextMaterialModifyer::ModifyInternal(ObjectCharacter& glyph) const { Find<Renderer>(glyph)->material = material; }

void HyperTextSpriteOrderModifyer::ModifyInternal(ObjectCharacter& glyph) const { Find<Renderer>(glyph)->order = order; }

void HyperTextSpriteMaskInteractionModifyer::ModifyInternal(ObjectCharacter& glyph) const { Find<SpriteRenderer>(glyph)->maskUse = maskInteraction; }

REGISTER_COMPONENT(HyperTextModifyer)
REGISTER_COMPONENT(HyperTextNullModifyer)
REGISTER_COMPONENT(HyperTextItalicsModifyer)
REGISTER_COMPONENT(HyperTextColorModifyer, FIELDS(color, overrideOtherModifyers))
REGISTER_COMPONENT(HyperTextRandomColorModifyer, FIELDS(overrideOtherModifyers))
REGISTER_COMPONENT(HyperTextSizeModifyer, FIELDS(size))
REGISTER_COMPONENT(HyperTextCharSetModifyer, FIELDS(characterSet))
REGISTER_COMPONENT(HyperTextSoundModifyer, FIELDS(talkSound))
REGISTER_COMPONENT(HyperTextSparkleModifyer, FIELDS(overrideOtherModifyers))
REGISTER_COMPONENT(HyperTextMaterialModifyer, FIELDS(material))
REGISTER_COMPONENT(HyperTextSpriteOrderModifyer, FIELDS(order))
REGISTER_COMPONENT(HyperTextSpriteMaskInteractionModifyer, FIELDS(maskInteraction))
