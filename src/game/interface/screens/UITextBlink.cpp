/*
 * Switches a label between its own colour and a transparent one in an endless routine.
 */
#include "game/interface/screens/UITextBlink.h"

#include "engine/canvas/Label.h"
#include "engine/data/Register.h"

void UITextBlink::FirstFrame() {
    text = Get<Label>();
    origColor = text->color;
    Blink();
}

Routine UITextBlink::Blink() {
    while (true) {
        co_await Seconds(blinkInterval);
        // With blink false at first, the first wait ends in hiding.
        text->color = blink ? origColor : Color(0, 0, 0, 0);
        blink = !blink;
    }
}

REGISTER_COMPONENT(UITextBlink, FIELDS(blink, blinkInterval))
