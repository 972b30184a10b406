#pragma once

#include "engine/core/Component.h"

class SpriteShape;

/// Bends as its parent's band does.
class MimicParentSpriteShape : public Component {
    COMPONENT(MimicParentSpriteShape, Component)
public:
    Ref<SpriteShape> mainRenderer;
    Ref<SpriteShape> myRenderer;

    void FirstFrame() override;
    void LateFrame() override;
};
