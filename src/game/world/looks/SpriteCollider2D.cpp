/*
 * Wraps the visible pixels of a sprite in a convex polygon and hands it to a PolygonCollider. As
 * this reads every pixel, Frame does it only when the sprite has changed. Hollows and gaps in the
 * picture are covered too.
 */
#include "game/world/looks/SpriteCollider2D.h"

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/physics/PolygonCollider.h"

namespace {

/// Above 0 if `point` lies to the left of the line from a to b.
float Side(Vector2 a, Vector2 b, Vector2 point) { return (b.x - a.x) * (point.y - a.y) - (b.y - a.y) * (point.x - a.x); }

/// A tight band around all that can be seen of a sprite, counter-clockwise.
std::vector<Vector2> Outline(const Sprite& sprite) {
    std::vector<Vector2> points;
    const int width = static_cast<int>(sprite.pixels.width), height = static_cast<int>(sprite.pixels.height);
    const int left = static_cast<int>(sprite.pixels.x), top = static_cast<int>(sprite.pixels.y);
    const Rect area = sprite.Area();
    for (int x = 0; x < width; ++x) {
        for (int y = 0; y < height; ++y) {
            if (sprite.texture->PixelAt(left + x, top + y).a < 0.5f) continue;
            // Corners and not centres, so that even a single pixel has an area. `corner % 2` steps
            // right and `corner / 2` steps down: 3 is the lower right one.
            for (const int corner : {0, 1, 2, 3}) {
                // Rows count downwards and the area upwards. At 16 pixels per unit, the upper
                // corners of row 8 lie 0.5 below the top.
                points.push_back({area.x + static_cast<float>(x + corner % 2) / sprite.pixelsPerUnit,
                                  area.y + area.height - static_cast<float>(y + corner / 2) / sprite.pixelsPerUnit});
            }
        }
    }
    // The walk below needs this order. Corners shared by neighbouring pixels come to lie side by
    // side, and the repeats drop out as they make no left turn.
    std::sort(points.begin(), points.end(), [](Vector2 a, Vector2 b) { return a.x != b.x ? a.x < b.x : a.y < b.y; });
    std::vector<Vector2> band;
    // The lower half from left to right, then the upper one back.
    for (int half = 0; half < 2; ++half) {
        // Keeps the second half from removing points of the first.
        const size_t start = band.size();
        for (const Vector2 point : points) {
            while (band.size() >= start + 2 && Side(band[band.size() - 2], band.back(), point) <= 0) band.pop_back();
            band.push_back(point);
        }
        // The last point of this half is the first of the other, so it would be there twice.
        if (!band.empty()) band.pop_back();
        std::reverse(points.begin(), points.end());
    }
    return band;
}
}

void SpriteCollider2D::Frame() {
    const Ref<Sprite> sprite = Get<SpriteRenderer>()->sprite;
    // Both are empty at first, so no collider is made until a sprite appears.
    if (sprite == shownSprite) return;
    shownSprite = sprite;
    const std::vector<Vector2> outline = sprite ? Outline(*sprite) : std::vector<Vector2>();
    Ref<PolygonCollider> collider = Get<PolygonCollider>();
    if (!collider) collider = object->Add<PolygonCollider>();
    // Handed on only here, so a changed `isTrigger` shows with the next sprite.
    collider->isTrigger = isTrigger;
    // Without visible pixels the collider is switched off and keeps its old points.
    collider->SetEnabled(!outline.empty());
    if (!outline.empty()) collider->points = outline;
}

REGISTER_COMPONENT(SpriteCollider2D, FIELDS(isTrigger))
