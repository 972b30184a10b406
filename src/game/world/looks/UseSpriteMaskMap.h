#pragma once

#include <unordered_map>
#include <vector>

#include "engine/core/Component.h"

class Sprite;
class SpriteMask;
class SpriteRenderer;

/// Gives each picture of a figure a mask of its own.
class UseSpriteMaskMap : public Component {
    COMPONENT(UseSpriteMaskMap, Component)
public:
    // Each with the one at the same place of the other list. A picture without any keeps the mask before it.
    std::vector<Ref<Sprite>> sprites;
    std::vector<Ref<Sprite>> masks;
    /// Turns with the figure.
    bool useLocalScaleForSpriteFlip = false;
    std::unordered_map<Ref<Sprite>, Ref<Sprite>> spriteMap;
    Ref<SpriteMask> spriteMask;
    Ref<SpriteRenderer> spriteRenderer;
    Ref<Sprite> currentSprite;

    void FirstFrame() override;
    void Frame() override;

private:
    void Refresh();
};
