#pragma once

#include <unordered_map>
#include <vector>

#include "engine/core/Component.h"

class Sprite;
class SpriteMask;
class SpriteRenderer;

/// Changes the SpriteMask on its object with the picture that a figure shows: each picture has a mask of its own.
class UseSpriteMaskMap : public Component {
    COMPONENT(UseSpriteMaskMap, Component)
public:
    // Each picture has the mask at the same place of the other list. While an unlisted picture is shown, the mask before it stays.
    std::vector<Ref<Sprite>> sprites;
    std::vector<Ref<Sprite>> masks;
    /// The mask is mirrored when the figure's sprite is.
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
