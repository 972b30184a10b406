#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Color.h"

class LightingSystem;
class Sprite;
class SpriteRenderer;

/// The shadow that its parent's sprite throws, as the scene's light falls.
class DynamicShadow : public Component {
    COMPONENT(DynamicShadow, Component)
public:
    Color shadowColor{0, 0, 0, 0.2f};
    /// The shadow lies as its own object does, whatever the scene's light says.
    bool useOwnTransform = false;
    Ref<LightingSystem> lightingSystem;
    Ref<SpriteRenderer> parentSpriteRenderer;
    Ref<SpriteRenderer> spriteRenderer;
    Ref<Sprite> previousParentSprite;

    void FirstFrame() override;
    void Frame() override;
};
