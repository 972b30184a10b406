#include "game/dialog/TextBubble.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/VirtualInput.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/SpriteText.h"

namespace {
constexpr Vector2 ClosedSize{1.3f, 1};
}

void TextBubble::Init(const std::string& aText, Ref<Object> aTarget, Ref<AudioClip> aTextSoundEffect) {
    bubble = object->Child("Bubble")->Get<SpriteRenderer>();
    next = object->Child("Next");
    textObject = bubble->object->GetBelow<SpriteText>();
    state = BubbleState::Opening;
    textString = aText;
    target = aTarget;
    textObject->textSoundEffect = aTextSoundEffect;
    textObject->maxWidth = maxWidth;
    textObject->isVisible = false;
    textObject->SetText(textString);
    textObject->SetBubbleWidth(textObject->GetTextWidth());
    textObject->object->SetLocalPosition({0, textObject->GetTextHeight() / 2, 0});
    next->SetActive(false);
}

void TextBubble::Frame() {
    if (!textObject) return;
    const bool isPressed = VirtualInput::GetButtonDown("Action");
    switch (state) {
        case BubbleState::Opening:
            if (!EaseSize(OpenSize(), 0.2f)) break;
            state = BubbleState::DrawingText;
            textObject->isVisible = true;
            textObject->SetText(textString, true, {this, &TextBubble::OnSpriteTextComplete});
            break;
        case BubbleState::DrawingText:
            if (isPressed && DialogManager::allowTextSkip) textObject->CompleteText();
            break;
        case BubbleState::WaitingForInput:
            if (isPressed && !waitToAllowCloseBubble) DialogManager::Next();
            break;
        case BubbleState::Closing:
            textObject->isVisible = false;
            textObject->SetText(textString);
            if (EaseSize(ClosedSize, 0.6f)) object->Destroy();
            break;
    }
    next->SetActive(state == BubbleState::WaitingForInput);
    next->SetLocalPosition({bubble->size.x / 2 - NEXT_MARGINS_X, NEXT_MARGINS_Y - bubble->size.y / 2, 0});
    MoveToTarget();
}

Vector2 TextBubble::OpenSize() const {
    return {textObject->GetTextWidth() + BUBBLE_MARGINS_X, textObject->GetTextHeight() + BUBBLE_MARGINS_Y};
}

bool TextBubble::EaseSize(Vector2 goal, float nearEnough) {
    if ((goal - bubble->size).Length() < nearEnough) {
        bubble->size = goal;
        return true;
    }
    bubble->size += (goal - bubble->size) * std::min(bubbleSpeed * Clock::FrameTime(), 1.f);
    return false;
}

void TextBubble::OnSpriteTextComplete() {
    waitToAllowCloseBubble = true;
    state = BubbleState::WaitingForInput;
}

void TextBubble::MoveToTarget() {
    if (!target) return;
    const Vector3 place = target->Position();
    object->SetPosition(Vector3(place.x, place.y + bubble->size.y / 2 + ABOVE_TARGET_MARGIN, 0));
}

REGISTER_COMPONENT(TextBubble, FIELDS(maxWidth, bubbleSpeed, BUBBLE_MARGINS_X, BUBBLE_MARGINS_Y, NEXT_MARGINS_X, NEXT_MARGINS_Y, ABOVE_TARGET_MARGIN))
