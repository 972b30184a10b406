/*
 * An on/off control: submitting flips it through SetOn, so listeners of `changed` hear of it,
 * while the mark waits for Arrange.
 */
#pragma once

#include "engine/canvas/Control.h"

class Toggle : public Control {
    COMPONENT(Toggle, Control)
public:
    /// Seen while it is on.
    Ref<CanvasElement> mark;
    Event<bool> changed;

    bool IsOn() const { return isOn; }
    void SetOn(bool value);
    /// Without raising `changed`.
    void SetOnSilently(bool value) { isOn = value; }

    void Arrange() override;

protected:
    void Submit() override { SetOn(!isOn); }

private:
    bool isOn = false;
};
