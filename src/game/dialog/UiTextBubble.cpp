/*
 * Fits the base's text bubble to a canvas. Init finds the image and the text below "Bubble" and
 * settles the canvas before it hands over to the base, whose hooks for size, text and place work
 * on canvas rectangles here. To follow its target, the bubble projects the target's place in the
 * world through the main camera onto the canvas.
 */
#include "game/dialog/UiTextBubble.h"

#include "engine/audio/AudioClip.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Image.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/UiText.h"

void UiTextBubble::SetCanvas(Ref<Canvas> aCanvas) {
    canvas = aCanvas;
    canvasRect = canvas->Get<CanvasRect>();
    checkCanvasSize = true;
    if (uiTextObject) uiTextObject->SetCanvas(canvas);
}

void UiTextBubble::Init(const std::string& aText, Ref<Object> aTarget, float aDuration, const std::shared_ptr<Event<>>& aEndTriggerEvent,
                        Ref<AudioClip> aTextSoundEffect) {
    // The size methods dereference this renderer, so it has to be found before one of them runs.
    uiBubbleRenderer = object->Child("Bubble")->Get<Image>();
    uiTextObject = object->Child("Bubble")->GetBelow<UiText>();
    rectTransform = Get<CanvasRect>();
    // A canvas set beforehand wins over the one found above. SetCanvas dereferences it, so one of
    // the two must exist.
    SetCanvas(canvas ? canvas : object->GetAbove<Canvas>());
    // The scale multiplies what the object has already; a second Init would enlarge it again if
    // the flag weren't cleared here.
    if (std::exchange(scaleOnce, false)) object->SetScale(object->Scale() * GetCanvasScale());
    Base::Init(aText, aTarget, aDuration, aEndTriggerEvent, aTextSoundEffect);
}

float UiTextBubble::GetCanvasScale() {
    if (GameTools::IsLandscape()) return 1;
    if (std::exchange(checkCanvasSize, false)) canvasScale = UiText::ScaleLeftToDo(canvas);
    return canvasScale;
}

void UiTextBubble::Close() {
    if (arrow) arrow->SetActive(false);
    Base::Close();
}

void UiTextBubble::PositionTextObect() {
    if (const Ref<CanvasRect> rect = textObject->Get<CanvasRect>()) rect->SetAnchored({0, -textTopPadding});
}

Vector2 UiTextBubble::GetBubbleSize() { return uiBubbleRenderer->Get<CanvasRect>()->Size(); }
void UiTextBubble::SetBubbleSize(Vector2 aSize) { uiBubbleRenderer->Get<CanvasRect>()->SetSize(aSize); }

void UiTextBubble::MoveBubbleToTarget(float bubbleHalfHeight, float targetAddedHeight) {
    if (!mainCamera) return;
    const Vector3 viewport = mainCamera->WorldToViewport(GetTargetPosition());
    const Vector2 size = canvasRect->Size();
    // Taking off 0.5 moves the origin to the middle of the view: x = 0.75 on a canvas 800 wide
    // gives 200.
    rectTransform->SetAnchored({(viewport.x - 0.5f) * size.x, (viewport.y - 0.5f) * size.y + bubbleHalfHeight + targetAddedHeight});
}

void UiTextBubble::PositionNextIcon(float bubbleHalfWidth, float bubbleHalfHeight) {
    next->SetPosition(bubble->ToWorld({bubbleHalfWidth - uiNextMargin, uiNextMargin - bubbleHalfHeight, 0}));
}

REGISTER_COMPONENT(UiTextBubble, FIELDS(canvas, uiBubbleMargins, uiNextMargin, textTopPadding))
