#pragma once

#include "engine/core/Component.h"

/// Base of those who decide once, when their object starts, whether what lies below it is there: if not, they destroy it.
class DespawnIf : public Component {
    COMPONENT(DespawnIf, Component)
public:
    virtual bool ShouldDespawn() = 0;
    /// The object itself stays.
    void DespawnChildren();

    void FirstFrame() override;
};
