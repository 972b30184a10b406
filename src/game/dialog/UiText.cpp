/*
 * Keeps a text's lengths in step with its canvas: sizes, widths and the left edge go into the
 * layout multiplied by the scale that the canvas leaves to do, and measured lengths are divided by
 * it again. The scale is read by the first getter that needs it after SetCanvas and kept until the
 * next SetCanvas.
 */
#include "game/dialog/UiText.h"

#include "engine/canvas/Canvas.h"
#include "engine/data/Register.h"
#include "game/core/tools/GameTools.h"

void UiText::SetCanvas(Ref<Canvas> aCanvas) {
    canvas = aCanvas;
    checkCanvasSize = true;
    RefreshModifyers();
}

float UiText::GetCanvasScale() const {
    // Returns before the pending check is cleared, so the canvas is still read once the screen
    // stands upright.
    if (GameTools::IsLandscape() && !scaleInLandscape) return 1;
    if (checkCanvasSize) {
        checkCanvasSize = false;
        if (canvas) canvasScale = ScaleLeftToDo(canvas);
    }
    return canvasScale;
}

// With a scale factor of 3 and an object scale of 2, a factor of 1.5 is left.
float UiText::ScaleLeftToDo(const Ref<Canvas>& canvas) { return canvas->ScaleFactor() / canvas->object->Scale().x; }

float UiText::GetTextSize() const { return SpriteText::GetTextSize() * GetCanvasScale(); }
float UiText::GetMaxTextWidth() const { return maxWidth * GetCanvasScale(); }
float UiText::GetCurrentBubbleWidth() const { return scaleOffsetWithCanvas ? currentBubbleWidth * GetCanvasScale() : currentBubbleWidth; }
float UiText::GetLeftEdge() const { return SpriteText::GetLeftEdge() * GetCanvasScale(); }

// Needs at least one line in lineContainers, as back() on an empty vector is undefined.
bool UiText::CanAddCharObject(const ObjectCharacter& glyph) const { return glyph.character != ' ' || !lineContainers.back().text.empty(); }

float UiText::GetTextWidth() const { return currentTextWidth == 0 ? currentLineWidth / GetCanvasScale() : SpriteText::GetTextWidth(); }

float UiText::GetTextHeight() const {
    // Bubbles need the room of one line more than there are.
    const float lastLine = lineContainers.empty() ? 0 : lineContainers.back().height;
    return (lastLine + SpriteText::GetTextHeight()) / GetCanvasScale();
}

float UiText::GetVerticalAlignmentPos() const {
    if (!vAlign) return 0;
    switch (vAlignment) {
        case VAlignment::Top: return -GetFirstLineHalfHeight() / GetCanvasScale();
        case VAlignment::Middle: return GetTextHeight() / 2 - 2 * GetFirstLineHalfHeight();
        default: return GetTextHeight() + GetFirstLineHalfHeight();
    }
}

REGISTER_COMPONENT(UiText, FIELDS(canvas, scaleOffsetWithCanvas, vAlign, scaleInLandscape))
