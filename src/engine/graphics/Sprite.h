#pragma once

#include <vector>

#include "engine/core/Asset.h"
#include "engine/maths/Rect.h"

class Texture;

/// A part of a texture with its size in the world. "hero/walk_down_0" is that sprite of `data/sprites/hero.sheet`.
class Sprite : public Asset {
public:
    static Ref<Sprite> Load(const std::string& name);
    /// The sprites of the same sheet, for "did you mean".
    static std::vector<std::string> NamesLike(const std::string& name);
    /// Unset when the rectangle doesn't lie in the texture.
    static Ref<Sprite> Make(std::string name, Ref<Texture> texture, Rect pixels, Vector2 pivot, float pixelsPerUnit);

    /// Edges that keep their size when the sprite is drawn larger, in pixels.
    struct Border {
        float left = 0, bottom = 0, right = 0, top = 0;
    };

    const Ref<Texture> texture;
    /// In the texture, from its top left.
    const Rect pixels;
    /// The point that lies on the object, as a part of the size from the bottom left.
    const Vector2 pivot;
    const float pixelsPerUnit;
    const Border border;
    /// The same part for Painter: from 0 to 1, and a hair smaller, so that no neighbour shines in at the edges.
    const Rect textureArea;

    /// In world units.
    Vector2 Size() const { return pixels.Size() / pixelsPerUnit; }
    /// What it covers around its object, in world units.
    Rect Area() const { return {-pivot.x * Size().x, -pivot.y * Size().y, Size().x, Size().y}; }

private:
    friend class SpriteSheet;
    Sprite(std::string name, Ref<Texture> texture, Rect pixels, Vector2 pivot, float pixelsPerUnit, Border border);
    static Ref<Sprite> Make(std::string name, Ref<Texture> texture, Rect pixels, Vector2 pivot, float pixelsPerUnit, Border border);
};
