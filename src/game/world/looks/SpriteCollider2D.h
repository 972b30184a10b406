#pragma once

#include "engine/core/Component.h"

class Sprite;

/// A collider in the form of whatever sprite its object shows.
class SpriteCollider2D : public Component {
    COMPONENT(SpriteCollider2D, Component)
public:
    bool isTrigger = false;

    void Frame() override;

private:
    Ref<Sprite> shownSprite;
};
