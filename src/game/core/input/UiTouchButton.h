#pragma once

#include "engine/canvas/Label.h"

class Button;
class OnscreenInput;

/// Presses the Button beside it when a tap meets it that the game has taken for itself.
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
