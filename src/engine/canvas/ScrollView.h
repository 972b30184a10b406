#pragma once

#include "engine/canvas/CanvasPart.h"
#include "engine/maths/Vector2.h"

class CanvasRect;
class ScrollBar;

/// Shows a part of something larger, and moves it by finger, mouse wheel or scroll bar.
class ScrollView : public CanvasPart {
    COMPONENT(ScrollView, CanvasPart)
public:
    /// What is moved. Its parent's rectangle is what can be seen of it, usually with a RectMask.
    Ref<CanvasRect> content;
    bool horizontal = false;
    bool vertical = true;
    /// Lets the content be moved out of view.
    bool isUnrestricted = false;
    /// Hidden while there is nothing to scroll.
    Ref<ScrollBar> horizontalBar;
    Ref<ScrollBar> verticalBar;

    /// 0, 0 shows the lower left corner, 1, 1 the upper right one. Content that fits counts as being at the left and top.
    Vector2 NormalizedPosition() const;
    void SetNormalizedPosition(Vector2 position);
    /// How much of the content can be seen along each axis, at most 1.
    Vector2 SeenPart() const;

    void Arrange() override;

private:
    friend class Selection;

    /// By how much the content is larger than its view.
    Vector2 Excess() const;
    void KeepInside();

    void Hold();
    void Drag(Vector2 screenStep);
    void LetGo() { isHeld = false; }
    void TurnWheel(Vector2 notches);

    /// Canvas units a second, by which it rolls on after a finger has let go.
    Vector2 velocity;
    bool isHeld = false;
};
