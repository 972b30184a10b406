#pragma once

#include "engine/canvas/Label.h"

class Button;
class OnscreenInput;

/// Presses a Button of the interface when a tap meets this object, also where the game itself takes the taps.
class UiTouchButton : public Component {
    COMPONENT(UiTouchButton, Component)
public:
    Ref<Button> button;

    void ProcessTouch(const OnscreenInput& aTouch);

    void FirstFrame() override;
};

/// A part of the interface that catches touches and shows nothing.
class Touchable : public Label {
    COMPONENT(Touchable, Label)
};
