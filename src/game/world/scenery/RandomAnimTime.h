#pragma once

#include "engine/core/Component.h"

/// Starts its object's animation at a random moment of it.
class RandomAnimTime : public Component {
    COMPONENT(RandomAnimTime, Component)
public:
    void FirstFrame() override;
};
