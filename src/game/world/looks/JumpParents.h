#pragma once

#include "engine/core/Component.h"

/// Moves its object up the tree, out of what it was placed in.
class JumpParents : public Component {
    COMPONENT(JumpParents, Component)
public:
    int levels = 1;

    void FirstFrame() override;
};
