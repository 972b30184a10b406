/*
 * Draws a sprite at its own size, with kept borders at a given size, or repeated over that size.
 * Flips turn the axes of the pose and leave the area as it is, so Bounds has to mirror the area's
 * centre to match what Draw shows.
 */
#include "engine/graphics/SpriteRenderer.h"

#include "engine/data/Register.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Sprite.h"

Rect SpriteRenderer::Area() const {
    if (mode == Mode::Simple) return sprite->Area();
    // The pivot is a share of the size: 4 by 2 with the pivot (0.5, 0) begins at (-2, 0).
    return {-sprite->pivot.x * size.x, -sprite->pivot.y * size.y, size.x, size.y};
}

Box SpriteRenderer::Bounds() const {
    const Matrix& pose = object->World();
    if (!sprite) return {pose.origin, {}};
    const Rect area = Area();
    Vector2 center = area.Center();
    if (flipX) center.x = -center.x;
    if (flipY) center.y = -center.y;
    const Vector3 right = pose.right * (area.width / 2), up = pose.up * (area.height / 2);
    return Box::Around(pose.Point(Vector3(center)), right, up);
}

void SpriteRenderer::Draw(Painter& painter) const {
    if (!sprite) return;
    Matrix pose = object->World();
    // Mirrors around the object and not around the picture's middle, so a sprite with its pivot at
    // the left edge swings over to the other side.
    if (flipX) pose.right = -pose.right;
    if (flipY) pose.up = -pose.up;
    if (mode == Mode::Tiled) return DrawTiles(painter, pose);
    const Rect area = Area();
    if (mode == Mode::Sliced) return painter.SpriteRect(sprite, material, area, color, 1 / sprite->pixelsPerUnit, pose);
    painter.Quad(sprite->texture, material, area, sprite->textureArea, color, pose);
}

void SpriteRenderer::DrawTiles(Painter& painter, const Matrix& pose) const {
    // Sprite::Make refuses sizes of zero or less, so the loops below step forward.
    const Vector2 tile = sprite->Size();
    const Rect area = Area(), part = sprite->textureArea;
    // The last ones in a row or column are cut off where the size ends.
    for (float y = 0; y < area.height - 1e-4f; y += tile.y) {
        const float height = std::min(tile.y, area.height - y);
        // The small margin keeps rounding errors from adding a tile of almost no width.
        for (float x = 0; x < area.width - 1e-4f; x += tile.x) {
            const float width = std::min(tile.x, area.width - x);
            // For tiles 2 wide and a size of 5, the third begins at 4, is 1 wide and shows half of
            // the picture's width.
            const float seenWidth = part.width * width / tile.x, seenHeight = part.height * height / tile.y;
            // The texture's y points down but the tiles are stacked upwards. Starting lower in the
            // picture keeps its bottom, so a cut tile loses its top.
            painter.Quad(sprite->texture, material, {area.x + x, area.y + y, width, height}, {part.x, part.y + part.height - seenHeight, seenWidth, seenHeight},
                         color, pose);
        }
    }
}

REGISTER_COMPONENT(SpriteRenderer, FIELDS(sprite, flipX, flipY, mode, size))
