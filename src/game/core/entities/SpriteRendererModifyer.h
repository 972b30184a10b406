#pragma once

#include "engine/core/Component.h"

/// Moves the sprite on its object forwards or backwards in the order that entities are drawn in. 9999 puts it before
/// everything near, -999 behind.
class SpriteRendererModifyer : public Component {
    COMPONENT(SpriteRendererModifyer, Component)
public:
    float orderModifyer = 0;
    /// The parent's offset is added.
    bool relativeToParentModifyer = false;
    /// Unset: the nearest one above this object.
    Ref<SpriteRendererModifyer> parentModifyer;

    float GetOrderModifyer();
    Ref<SpriteRendererModifyer> GetParent();
};
