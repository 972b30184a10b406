#pragma once

#include "engine/core/Component.h"

/// Something that arranges its own children in a canvas; one on each object.
class CanvasPart : public Component {
    COMPONENT(CanvasPart, Component)
public:
    /// Called once a frame while it can be seen, also while time is stopped, before its children get their places.
    virtual void Arrange() = 0;
};
