#pragma once

#include "engine/core/Component.h"

/// On the arrow beside a touched answer: tells whoever hesitates that the next touch chooses it.
class TapAgain : public Component {
    COMPONENT(TapAgain, Component)
public:
    Ref<Object> text;
    float secondsToWait = 0.8f;

    void Enabled() override;
};
