#pragma once

#include <vector>

#include "engine/maths/Vector3.h"
#include "game/dialog/HyperTextModifyer.h"

/// Base of shadows and outlines: draws each letter's shape again behind the letter, in another colour. The copy moves, turns and grows with it.
class HyperTextSpriteMimicModifyer : public HyperTextModifyer {
    COMPONENT(HyperTextSpriteMimicModifyer, HyperTextModifyer)
public:
    static constexpr float ONE_PIXEL_DISTANCE = 0.0625f;
    Color color{0, 0, 0, 0.5f};

    void SetColor(const Color& value) { color = value; }

protected:
    /// Adds a copy of the letter's shape at each of these places, seen from the letter.
    void AddMimicSprites(const ObjectCharacter& glyph, const std::vector<Vector3>& offsets) const;
    virtual void ModfyMimicSprite(Ref<Object>) const {}
};

class HyperTextShadowModifyer : public HyperTextSpriteMimicModifyer {
    COMPONENT(HyperTextShadowModifyer, HyperTextSpriteMimicModifyer)
public:
    Vector3 position{0, ONE_PIXEL_DISTANCE, 0};

    void SetPosition(const Vector3& value) { position = value; }
    void ModifyInternal(ObjectCharacter& glyph) const override { AddMimicSprites(glyph, {position}); }
    std::string_view GetModificationName() const override { return "shadow"; }
};

class HyperTextOutlineModifyer : public HyperTextSpriteMimicModifyer {
    COMPONENT(HyperTextOutlineModifyer, HyperTextSpriteMimicModifyer)
public:
    void ModifyInternal(ObjectCharacter& glyph) const override;
    std::string_view GetModificationName() const override { return "outline"; }
};

/// A shadow that jumps about.
class HyperTextGlitchShadowModifyer : public HyperTextSpriteMimicModifyer {
    COMPONENT(HyperTextGlitchShadowModifyer, HyperTextSpriteMimicModifyer)
public:
    float size = 1;
    float minFlickerFrequency = 0.1f;
    float maxFlickerFrequency = 0.5f;
    Vector3 minFlickerDistance{-0.1f, -0.1f, 0};
    Vector3 maxFlickerDistance{0.1f, 0.1f, 0};

    void SetSize(float value) { size = value; }
    void ModifyInternal(ObjectCharacter& glyph) const override { AddMimicSprites(glyph, {{}}); }
    std::string_view GetModificationName() const override { return "glitchshadow"; }

protected:
    void ModfyMimicSprite(Ref<Object> mimic) const override;
};
