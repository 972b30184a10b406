#pragma once

#include "engine/canvas/Label.h"

class Button;
class OnscreenInput;

/// Lets a tap that the game takes press a button of the interface as well.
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
