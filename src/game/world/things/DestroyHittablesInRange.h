#pragma once

#include "engine/core/Component.h"

/// Clears a place of plain breakable props. Enemies, chests and crates stay.
class DestroyHittablesInRange : public Component {
    COMPONENT(DestroyHittablesInRange, Component)
public:
    bool onStart = true;
    float range = 1;
    /// Works once.
    bool destroyAfter = true;

    void DestroyHittables();
    void FirstFrame() override;
};
