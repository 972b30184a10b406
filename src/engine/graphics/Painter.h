#pragma once

#include <span>

#include "engine/core/Ref.h"
#include "engine/maths/Color.h"
#include "engine/maths/Rect.h"
#include "engine/maths/Vector3.h"

class Material;
class Sprite;
class Texture;

/// What renderers draw with. Shapes that follow each other with the same texture and material become one draw call.
class Painter {
public:
    struct Corner {
        Vector3 position;
        /// In the texture: 0, 0 is its top left, 1, 1 its bottom right.
        Vector2 texturePoint;
        Color color;
    };

    /// Four corners, going round. No texture: plain colour.
    void Quad(const Ref<Texture>& texture, const Ref<Material>& material, std::span<const Corner, 4> corners);
    void Triangles(const Ref<Texture>& texture, const Ref<Material>& material, std::span<const Corner> corners);
    /// A whole sprite over an upright rectangle, for the canvas; its borders keep their size times `borderScale`.
    void SpriteRect(const Ref<Sprite>& sprite, const Ref<Material>& material, Rect place, const Color& color, float borderScale);
    /// Nothing outside the rectangle is drawn until the matching PopClip. In the coordinates being drawn in.
    void PushClip(Rect place);
    void PopClip();

private:
    friend class Graphics;
    Painter() = default;
};
