#pragma once

#include "engine/canvas/Control.h"

class CanvasRect;
class ScrollView;

/// Shows and moves the position of the ScrollView around it.
class ScrollBar : public Control {
    COMPONENT(ScrollBar, Control)
public:
    bool isHorizontal = false;
    /// As long as the part that can be seen; its parent's rectangle is the way.
    Ref<CanvasRect> handle;

    /// The view's normalised position: 1 is the top, or the right.
    float Value() const;
    void SetValue(float value);

    void AuthoringDefaults() override { findsNeighbours = false; }
    void Arrange() override;

protected:
    bool FollowsPointer() const override { return true; }
    void PointerDown(Vector2 screenPoint) override;
    void PointerMoved(Vector2 screenPoint) override;

private:
    Ref<ScrollView> View() const;
    float HandlePart() const;
    /// Along the way, 0 to 1.
    float PlaceOf(Vector2 screenPoint) const;

    /// From the handle's middle to the pointer.
    float grip = 0;
};
