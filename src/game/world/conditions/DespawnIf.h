#pragma once

#include "engine/core/Component.h"

/// Removes what lies directly below its object if something is so when that starts. Otherwise nothing ever happens.
class DespawnIf : public Component {
    COMPONENT(DespawnIf, Component)
public:
    virtual bool IsTrue() = 0;
    /// The object itself stays.
    void DespawnChildren();

    void FirstFrame() override;
};
