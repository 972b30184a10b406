#pragma once

#include "engine/core/Component.h"

class Sprite;
class SpriteRenderer;

/// Something looks different once the story has been played through.
class PostgameSpriteSwap : public Component {
    COMPONENT(PostgameSpriteSwap, Component)
public:
    Ref<SpriteRenderer> renderer;
    Ref<Sprite> postgameSprite;

    void FirstFrame() override;
};
