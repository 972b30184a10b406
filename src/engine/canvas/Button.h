#pragma once

#include "engine/canvas/Control.h"

class Button : public Control {
    COMPONENT(Button, Control)
public:
    Event<> clicked;

    /// As if the player had clicked it, also while it is disabled.
    void Click() { clicked.Raise(); }

protected:
    void Submit() override { Click(); }
};
