#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Color.h"

class Label;

/// Lets the label beside it come and go.
class UITextBlink : public Component {
    COMPONENT(UITextBlink, Component)
public:
    bool blink = false;
    /// Seconds that it can be seen, and then as many that it can't.
    float blinkInterval = 1;
    Ref<Label> text;
    Color origColor;

    void FirstFrame() override;

private:
    Routine Blink();
};
