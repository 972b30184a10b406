#pragma once

#include "engine/core/Ref.h"

class Object;

/// For what hovers in the air, like Id and Rodazu's axe: its child "HoverContainer" bobs up and down.
class Hovering {
public:
    virtual ~Hovering() = default;

    bool isHovering = true;
    float hoverHeight = 0.65f;
    float hoverAmount = 0.2f;
    /// Times a second.
    float hoverSpeed = 0.4f;
    /// The height that the container is moving to.
    float currentFloatHeight = 0;
    /// How often it has gone up and down.
    float hoverTime = 0;
    float currentHoverSpeed = 0;
    Ref<Object> hoverContainer;

    virtual bool IsHovering() { return isHovering; }
    /// To be called each frame.
    void Hover();
};
