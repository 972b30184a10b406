#pragma once

#include "engine/core/Component.h"

class Sprite;
class SpriteRenderer;

/// Gives a thing another picture in the post-game, which follows the ending with all three friends.
class PostgameSpriteSwap : public Component {
    COMPONENT(PostgameSpriteSwap, Component)
public:
    Ref<SpriteRenderer> renderer;
    Ref<Sprite> postgameSprite;

    void FirstFrame() override;
};
