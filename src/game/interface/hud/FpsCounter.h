#pragma once

#include "engine/core/Component.h"

class Label;

/// Shows how many frames a second there have been since the game began, for those who build it.
class FpsCounter : public Component {
    COMPONENT(FpsCounter, Component)
public:
    int avgFrameRate = 0;
    Ref<Label> display_Text;

    void Frame() override;
};
