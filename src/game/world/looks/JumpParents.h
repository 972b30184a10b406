#pragma once

#include "engine/core/Component.h"

/// When its object starts, moves it `levels` parents up the tree, out of what it was placed in.
class JumpParents : public Component {
    COMPONENT(JumpParents, Component)
public:
    int levels = 1;

    void FirstFrame() override;
};
