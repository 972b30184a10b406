#pragma once

#include <string>

#include "engine/maths/Vector2.h"
#include "game/dialog/DialogObject.h"

class AudioClip;
class SpriteRenderer;
class SpriteText;

/// A bubble that grows to the size of its text, types it, and waits until the player has read it.
///
/// Its object has the children "Bubble", a sliced sprite with the SpriteText below it, and "Next", the sign to go on.
class TextBubble : public DialogObject {
    COMPONENT(TextBubble, DialogObject)
public:
    enum class BubbleState { Opening, DrawingText, WaitingForInput, Closing };

    // In world units.
    float maxWidth = 5;
    float bubbleSpeed = 20;
    float BUBBLE_MARGINS_X = 1.25f;
    float BUBBLE_MARGINS_Y = 0.75f;
    float NEXT_MARGINS_X = 0.5f;
    float NEXT_MARGINS_Y = 0.4f;
    /// Between it and the one who speaks.
    float ABOVE_TARGET_MARGIN = 1;

    std::string textString;
    Ref<Object> target;
    BubbleState state = BubbleState::Opening;

    /// Starts it, or starts it again with another text.
    void Init(const std::string& aText, Ref<Object> aTarget, Ref<AudioClip> aTextSoundEffect);
    std::string GetText() const { return textString; }
    Ref<Object> GetTarget() override { return target; }
    void Close() override { state = BubbleState::Closing; }

    void Frame() override;
    void LateFrame() override { waitToAllowCloseBubble = false; }

private:
    Vector2 OpenSize() const;
    /// True when it has got there.
    bool EaseSize(Vector2 goal, float nearEnough);
    void OnSpriteTextComplete();
    void MoveToTarget();

    Ref<SpriteRenderer> bubble;
    Ref<Object> next;
    Ref<SpriteText> textObject;
    /// The press that ends the typing doesn't turn the page as well.
    bool waitToAllowCloseBubble = false;
};
