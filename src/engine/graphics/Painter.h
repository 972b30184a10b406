#pragma once

#include <span>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/maths/Color.h"
#include "engine/maths/Matrix.h"
#include "engine/maths/Rect.h"

class Material;
class Sprite;
class Texture;
class View;
struct DrawList;
struct PlacedCorner;
enum class MaskRole;

/// What renderers draw with. Shapes that follow each other with the same texture and material become one draw call, and
/// textures up to 1024 pixels wide and high count as the same.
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
    /// A part of a texture, as Sprite::textureArea gives it, over a rectangle along the pose's own axes.
    void Quad(const Ref<Texture>& texture, const Ref<Material>& material, const Rect& place, const Rect& part, const Color& color, const Matrix& pose);
    /// A whole sprite over such a rectangle; its borders keep their size times `borderScale`.
    void SpriteRect(const Ref<Sprite>& sprite, const Ref<Material>& material, Rect place, const Color& color, float borderScale, const Matrix& pose);
    /// Triangles that share corners, three numbers each. They hide what lies behind them, whenever that is drawn.
    void Solid(const Ref<Texture>& texture, std::span<const Corner> corners, std::span<const uint32_t> triangles);
    /// Nothing outside the rectangle is drawn until the matching PopClip. In the coordinates being drawn in.
    void PushClip(Rect place);
    void PopClip();

    /// What the picture shows, for large things that draw only their visible part.
    const View& GetView() const;

private:
    friend class Graphics;
    explicit Painter(DrawList& list) : list(list) {}

    void Use(MaskRole role);
    void ForgetMasks();
    void Select(const Ref<Texture>& texture, const Ref<Material>& material, bool isSolid = false);

    PlacedCorner OnPage(const Corner& corner) const;

    DrawList& list;
    std::vector<Rect> clips;
    MaskRole mask{};
    bool clearsMasks = false;
    /// Whether solid things hide what is drawn.
    bool seesDepth = false;

    // What the last shape was drawn with, so that the next one of its kind needs no search.
    bool isSelected = false;
    bool isSolid = false;
    Ref<Texture> texture;
    Ref<Material> material;
    Rect area;
    Color tint;
    unsigned char silhouette = 0;
    unsigned char light = 0;
};
