#pragma once

#include "engine/core/Component.h"

class SpriteShape;

/// Bends the SpriteShape on its object as the one on its parent bends.
class MimicParentSpriteShape : public Component {
    COMPONENT(MimicParentSpriteShape, Component)
public:
    Ref<SpriteShape> mainRenderer;
    Ref<SpriteShape> myRenderer;

    void FirstFrame() override;
    void LateFrame() override;
};
