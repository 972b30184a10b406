#pragma once

#include "engine/core/Component.h"

/// Lets only those be seen through it who stand behind: its mask reaches up to its own place in the drawing order.
class SeenThrough : public Component {
    COMPONENT(SeenThrough, Component)
public:
    void FirstFrame() override;
};
