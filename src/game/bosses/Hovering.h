#pragma once

#include "engine/core/Ref.h"

class Object;

/// What hovers in the air. Its child "HoverContainer" is what bobs.
class Hovering {
public:
    virtual ~Hovering() = default;

    bool isHovering = true;
    float hoverHeight = 0.65f;
    float hoverAmount = 0.2f;
    /// Times a second.
    float hoverSpeed = 0.4f;
    /// The height that it is moving to.
    float currentFloatHeight = 0;
    /// In times up and down.
    float hoverTime = 0;
    float currentHoverSpeed = 0;
    Ref<Object> hoverContainer;

    virtual bool IsHovering() { return isHovering; }
    /// Each frame.
    void Hover();
};
