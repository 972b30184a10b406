#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Color.h"

class Label;

/// Lets the label beside it blink, as that of the loading screen does.
class UITextBlink : public Component {
    COMPONENT(UITextBlink, Component)
public:
    bool blink = false;
    /// Seconds for which the label can be seen, and then as many for which it can't.
    float blinkInterval = 1;
    Ref<Label> text;
    Color origColor;

    void FirstFrame() override;

private:
    Routine Blink();
};
