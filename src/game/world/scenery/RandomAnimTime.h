#pragma once

#include "engine/core/Component.h"

/// Begins its object's first animation at any moment of it.
class RandomAnimTime : public Component {
    COMPONENT(RandomAnimTime, Component)
public:
    void FirstFrame() override;
};
