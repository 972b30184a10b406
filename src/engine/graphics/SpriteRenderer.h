#pragma once

#include "engine/graphics/Renderer.h"
#include "engine/maths/Rect.h"

class Sprite;

/// Shows a sprite at its object's place.
class SpriteRenderer : public Renderer {
    COMPONENT(SpriteRenderer, Renderer)
public:
    /// Sliced keeps the sprite's borders when it is drawn at `size`; Tiled repeats it.
    enum class Mode { Simple, Sliced, Tiled };

    Ref<Sprite> sprite;
    bool flipX = false;
    bool flipY = false;
    Mode mode = Mode::Simple;
    /// In world units, for Sliced and Tiled.
    Vector2 size{1, 1};

    Box Bounds() const override;
    void Draw(Painter& painter) const override;

private:
    /// What it covers around its object, flips not counted.
    Rect Area() const;
    void DrawTiles(Painter& painter, const Matrix& pose) const;
};
