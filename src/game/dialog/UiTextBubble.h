/*
 * Replaces the measuring and placing steps of TextBubble with ones on canvas rectangles. Init and
 * SetCanvas fill the private references that those steps use, so a size can't be asked for before
 * Init.
 */
#pragma once

#include "game/dialog/TextBubble.h"

class Canvas;
class CanvasRect;
class Image;
class UiText;

/// A bubble on the interface's canvas. Lengths are canvas units; "Bubble" and "Arrow" are images.
class UiTextBubble : public TextBubble {
    COMPONENT(UiTextBubble, TextBubble)
public:
    /// Unset: the nearest one above.
    Ref<Canvas> canvas;
    Vector2 uiBubbleMargins{70, 14};
    float uiNextMargin = 15;
    float textTopPadding = 15;

    void SetCanvas(Ref<Canvas> aCanvas);

    void Close() override;
    using TextBubble::Init;
    // This declaration alone would hide the base's other overloads of Init; the using line keeps
    // them callable.
    void Init(const std::string& aText, Ref<Object> aTarget, float aDuration, const std::shared_ptr<Event<>>& aEndTriggerEvent,
              Ref<AudioClip> aTextSoundEffect) override;
    void PositionTextObect() override;
    float GetMaxWidth() override { return maxWidth; }
    float GetBubbleHalfWidth() override { return GetBubbleSize().x / 2; }
    float GetBubbleHalfHeight() override { return GetBubbleSize().y / 2; }

protected:
    Vector2 GetBubbleSize() override;
    void SetBubbleSize(Vector2 aSize) override;
    Vector2 GetBubbleMargins() override { return uiBubbleMargins; }
    // Left empty, so the base's call for the arrow moves nothing here.
    void PositionArrow(float, float) override {}
    void PositionNextIcon(float bubbleHalfWidth, float bubbleHalfHeight) override;
    void MoveBubbleToTarget(float bubbleHalfHeight, float targetAddedHeight) override;

private:
    float GetCanvasScale();

    Ref<CanvasRect> rectTransform;
    Ref<CanvasRect> canvasRect;
    float canvasScale = 1;
    // SetCanvas sets it, and the first reading of the scale outside landscape clears it.
    bool checkCanvasSize = true;
    Ref<Image> uiBubbleRenderer;
    Ref<Image> uiArrowRenderer;
    Ref<UiText> uiTextObject;
    // Cleared by the first Init.
    bool scaleOnce = true;
};
