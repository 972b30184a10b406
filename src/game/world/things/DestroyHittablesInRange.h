#pragma once

#include "engine/core/Component.h"

/// Breaks all plain breakable props near its object, when that starts or when it is told to. Enemies, chests and crates stay.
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
