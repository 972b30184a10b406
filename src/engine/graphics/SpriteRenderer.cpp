#include "engine/graphics/SpriteRenderer.h"

#include <array>
#include <cmath>

#include "engine/data/Register.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Sprite.h"

Rect SpriteRenderer::Area() const {
    if (mode == Mode::Simple) return sprite->Area();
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
    return {pose.Point(Vector3(center)),
            {std::abs(right.x) + std::abs(up.x), std::abs(right.y) + std::abs(up.y), std::abs(right.z) + std::abs(up.z)}};
}

void SpriteRenderer::Draw(Painter& painter) const {
    if (!sprite) return;
    Matrix pose = object->World();
    if (flipX) pose.right = -pose.right;
    if (flipY) pose.up = -pose.up;
    if (mode == Mode::Tiled) return DrawTiles(painter, pose);
    const Rect area = Area();
    if (mode == Mode::Sliced) return painter.SpriteRect(sprite, material, area, color, 1 / sprite->pixelsPerUnit, pose);

    const Rect& part = sprite->textureArea;
    const Vector3 corner = pose.Point({area.x, area.y}), right = pose.right * area.width, up = pose.up * area.height;
    const float left = part.x, top = part.y, end = part.x + part.width, bottom = part.y + part.height;
    painter.Quad(sprite->texture, material, std::array<Painter::Corner, 4>{{{corner, {left, bottom}, color},
                                                                           {corner + right, {end, bottom}, color},
                                                                           {corner + right + up, {end, top}, color},
                                                                           {corner + up, {left, top}, color}}});
}

void SpriteRenderer::DrawTiles(Painter& painter, const Matrix& pose) const {
    const Vector2 tile = sprite->Size();
    const Rect area = Area(), part = sprite->textureArea;
    // The last ones in a row or column are cut off where the size ends.
    for (float y = 0; y < area.height - 1e-4f; y += tile.y) {
        const float height = std::min(tile.y, area.height - y);
        for (float x = 0; x < area.width - 1e-4f; x += tile.x) {
            const float width = std::min(tile.x, area.width - x);
            const float end = part.x + part.width * width / tile.x, bottom = part.y + part.height;
            const float top = bottom - part.height * height / tile.y;
            const auto at = [&](float dx, float dy) { return pose.Point({area.x + x + dx, area.y + y + dy}); };
            painter.Quad(sprite->texture, material, std::array<Painter::Corner, 4>{{{at(0, 0), {part.x, bottom}, color},
                                                                                   {at(width, 0), {end, bottom}, color},
                                                                                   {at(width, height), {end, top}, color},
                                                                                   {at(0, height), {part.x, top}, color}}});
        }
    }
}

REGISTER_COMPONENT(SpriteRenderer, FIELDS(sprite, flipX, flipY, mode, size))
