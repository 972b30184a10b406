#pragma once

#include "engine/core/Component.h"

/// Base of conditions that are asked once, when their object starts: one that is true then destroys the object's children.
class DespawnIf : public Component {
    COMPONENT(DespawnIf, Component)
public:
    virtual bool IsTrue() = 0;
    /// The object itself stays.
    void DespawnChildren();

    void FirstFrame() override;
};
