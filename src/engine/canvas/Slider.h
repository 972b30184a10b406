#pragma once

#include "engine/canvas/Control.h"

class CanvasRect;

/// Chooses a number between two others. Its keys move it by a tenth of the way.
class Slider : public Control {
    COMPONENT(Slider, Control)
public:
    float min = 0;
    float max = 1;
    bool wholeNumbers = false;
    /// Reaches from the start to the knob; its parent's width is the way.
    Ref<CanvasRect> fill;
    Ref<CanvasRect> knob;
    Event<float> changed;

    /// Always between the two ends, wherever they have been moved.
    float Value() const { return Allowed(value); }
    void SetValue(float wanted);
    /// Without raising `changed`.
    void SetValueSilently(float wanted) { value = Allowed(wanted); }

    void Arrange() override;

protected:
    bool Move(Vector2 direction) override;
    bool FollowsPointer() const override { return true; }
    bool LetsScroll() const override { return true; }
    void PointerDown(Vector2 screenPoint) override { PointerMoved(screenPoint); }
    void PointerMoved(Vector2 screenPoint) override;

private:
    float Allowed(float wanted) const;

    float value = 0;
};
