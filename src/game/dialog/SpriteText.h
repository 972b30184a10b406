#pragma once

#include <functional>
#include <string>

#include "engine/core/Component.h"
#include "engine/maths/Maths.h"

class AudioClip;
class TextMesh;

/// A text that can be typed letter by letter. It is shown by the TextMesh on the same object.
class SpriteText : public Component {
    COMPONENT(SpriteText, Component)
public:
    bool isVisible = true;
    /// Lines break before they get wider, in world units.
    float maxWidth = Infinity;
    /// Seconds from letter to letter.
    float textSpeed = 0.03f;
    /// For each letter typed.
    Ref<AudioClip> textSoundEffect;

    /// `textCompleteEvent` is called when the last letter stands.
    void SetText(const std::string& aText, bool characterByCharacter = false, std::function<void()> textCompleteEvent = nullptr);
    /// Shows the rest at once.
    void CompleteText();
    float GetTextWidth() const;
    float GetTextHeight() const;

    void Created() override;
    void Frame() override;

private:
    std::string Break(const std::string& aText) const;
    void Show();

    Ref<TextMesh> mesh;
    /// With its line breaks.
    std::string text;
    std::u32string characters;
    size_t shown = 0;
    float typingTime = 0;
    std::function<void()> completeEvent;
};
