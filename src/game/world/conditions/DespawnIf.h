#pragma once

#include "engine/core/Component.h"

/// Base of conditions that are tested once, when their object starts: if one is true then, all children of the object are destroyed. Otherwise nothing ever
/// happens.
class DespawnIf : public Component {
    COMPONENT(DespawnIf, Component)
public:
    virtual bool IsTrue() = 0;
    /// The object itself stays.
    void DespawnChildren();

    void FirstFrame() override;
};
