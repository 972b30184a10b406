#pragma once

#include <string_view>

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"
#include "engine/graphics/Renderer.h"
#include "engine/maths/Color.h"
#include "game/dialog/HyperText.h"

class AudioClip;
class Material;
class ObjectCharacterSet;
struct ObjectCharacter;

/// Changes letters. One made from a tag acts up to the end tag; one on the object of a SpriteText acts on all its letters.
class HyperTextModifyer : public Component, public HyperText {
    COMPONENT(HyperTextModifyer, Component)
public:
    std::string id;
    bool endTag = false;

    bool IsEndTag() const { return endTag; }
    /// A letter that it fails on stays as it is.
    void Modify(ObjectCharacter& glyph) const;
    virtual void ModifyInternal(ObjectCharacter& glyph) const = 0;
    /// Noted on each letter that was changed, so that others of the same name can leave that letter alone.
    virtual std::string_view GetModificationName() const = 0;

    /// An end tag ends all that its name has opened.
    bool operator==(const HyperTextModifyer& other) const { return id == other.id; }
};

/// For tags that do nothing.
class HyperTextNullModifyer : public HyperTextModifyer {
    COMPONENT(HyperTextNullModifyer, HyperTextModifyer)
public:
    void ModifyInternal(ObjectCharacter&) const override {}
    std::string_view GetModificationName() const override { return "null"; }
};

class HyperTextItalicsModifyer : public HyperTextModifyer {
    COMPONENT(HyperTextItalicsModifyer, HyperTextModifyer)
public:
    void ModifyInternal(ObjectCharacter& glyph) const override;
    std::string_view GetModificationName() const override { return "italics"; }
};

/// Colours letters. Those that have a colour already keep it, unless `overrideOtherModifyers` is set.
class HyperTextColorModifyer : public HyperTextModifyer {
    COMPONENT(HyperTextColorModifyer, HyperTextModifyer)
public:
    Color color{0, 0, 0, 1};
    bool overrideOtherModifyers = false;

    void SetColor(const Color& value) { color = value; }
    void SetOverride(bool value) { overrideOtherModifyers = value; }
    void ModifyInternal(ObjectCharacter& glyph) const override;
    std::string_view GetModificationName() const override { return "color"; }
};

/// Each letter takes the next colour of the rainbow.
class HyperTextRandomColorModifyer : public HyperTextModifyer {
    COMPONENT(HyperTextRandomColorModifyer, HyperTextModifyer)
public:
    bool overrideOtherModifyers = true;
    static inline RunValue<float> currentHue{0};

    void SetOverride(bool value) { overrideOtherModifyers = value; }
    void ModifyInternal(ObjectCharacter& glyph) const override;
    std::string_view GetModificationName() const override { return "color"; }
};

class HyperTextSizeModifyer : public HyperTextModifyer {
    COMPONENT(HyperTextSizeModifyer, HyperTextModifyer)
public:
    float size = 1;

    void SetSize(float value) { size = value; }
    void ModifyInternal(ObjectCharacter& glyph) const override;
    std::string_view GetModificationName() const override { return "size"; }
};

/// Takes letters from another set.
class HyperTextCharSetModifyer : public HyperTextModifyer {
    COMPONENT(HyperTextCharSetModifyer, HyperTextModifyer)
public:
    Ref<ObjectCharacterSet> characterSet;

    void ModifyInternal(ObjectCharacter& glyph) const override;
    std::string_view GetModificationName() const override { return "characterset"; }
};

/// Gives letters another sound when they are typed.
class HyperTextSoundModifyer : public HyperTextModifyer {
    COMPONENT(HyperTextSoundModifyer, HyperTextModifyer)
public:
    Ref<AudioClip> talkSound;

    void ModifyInternal(ObjectCharacter& glyph) const override;
    std::string_view GetModificationName() const override { return "textsound"; }
};

/// Puts sparks in place of letters.
class HyperTextSparkleModifyer : public HyperTextModifyer {
    COMPONENT(HyperTextSparkleModifyer, HyperTextModifyer)
public:
    bool overrideOtherModifyers = true;

    void ModifyInternal(ObjectCharacter& glyph) const override;
    std::string_view GetModificationName() const override { return "sparkle"; }
};

class HyperTextMaterialModifyer : public HyperTextModifyer {
    COMPONENT(HyperTextMaterialModifyer, HyperTextModifyer)
public:
    Ref<Material> material;

    void ModifyInternal(ObjectCharacter& glyph) const override;
    std::string_view GetModificationName() const override { return "material"; }
};

class HyperTextSpriteOrderModifyer : public HyperTextModifyer {
    COMPONENT(HyperTextSpriteOrderModifyer, HyperTextModifyer)
public:
    int order = 0;

    void SetORder(int value) { order = value; }
    void ModifyInternal(ObjectCharacter& glyph) const override;
    std::string_view GetModificationName() const override { return "spriteOrder"; }
};

class HyperTextSpriteMaskInteractionModifyer : public HyperTextModifyer {
    COMPONENT(HyperTextSpriteMaskInteractionModifyer, HyperTextModifyer)
public:
    Renderer::MaskUse maskInteraction = Renderer::MaskUse::None;

    void ModifyInternal(ObjectCharacter& glyph) const override;
    std::string_view GetModificationName() const override { return "maskinteraction"; }
};
