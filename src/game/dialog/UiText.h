#pragma once

#include "game/dialog/SpriteText.h"

class Canvas;

/// A text of letters in a canvas. Its lengths are canvas units.
class UiText : public SpriteText {
    COMPONENT(UiText, SpriteText)
public:
    Ref<Canvas> canvas;
    /// The scale of the canvas, as last read.
    mutable float canvasScale = 1;
    mutable bool checkCanvasSize = true;
    bool scaleOffsetWithCanvas = false;
    /// Whether `vAlignment` counts.
    bool vAlign = true;
    /// Whether the canvas's scale counts on a lying screen, too.
    bool scaleInLandscape = false;

    void SetCanvas(Ref<Canvas> aCanvas);
    float GetCanvasScale() const;
    /// A canvas enlarges all below it already, as far as it can.
    static float ScaleLeftToDo(const Ref<Canvas>& canvas);

    float GetTextSize() const override;
    /// No line begins with a space.
    bool CanAddCharObject(const ObjectCharacter& glyph) const override;
    float GetMaxTextWidth() const override;
    float GetCurrentBubbleWidth() const override;
    float GetVerticalAlignmentPos() const override;
    float GetTextWidth() const override;
    float GetTextHeight() const override;

protected:
    float GetLeftEdge() const override;
};
