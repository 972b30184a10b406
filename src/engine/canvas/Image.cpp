/*
 * Draws a sprite, or plain colour, over the rectangle of its object. PlaceOf first turns the
 * rectangle into whole screen pixels if it is upright, and Draw then lays one or more quads over
 * it as the mode asks. A sprite that the control has set for its state goes before the image's
 * own. Sliced and Tiled need a sprite; without one they end as a single plain quad.
 */
#include "engine/canvas/Image.h"

#include <cmath>

#include "engine/canvas/CanvasRect.h"
#include "engine/data/Register.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Sprite.h"

namespace {

/// The rectangle in screen pixels with whole edges, or as it is when it's turned.
struct Place {
    Matrix pose;
    Rect rect;
    /// Screen pixels in a canvas unit.
    float scale;
};

Place PlaceOf(const Object& object, const Rect& inner) {
    const Matrix& world = object.World();
    const float scale = world.up.Length();
    // A turned or mirrored rectangle stays in canvas units and leaves the way to the screen to its
    // pose, hence the scale of 1.
    if (world.right.y != 0 || world.up.x != 0 || world.right.x <= 0 || world.up.y <= 0) return {world, inner, 1};
    const Vector2 low = world.Point({inner.x, inner.y}), high = world.Point({inner.x + inner.width, inner.y + inner.height});
    const auto whole = [](float edge) { return std::floor(edge + 0.5f); };
    // Rounds the edges and not the size, so that neighbours with a common edge meet: 10.4 to 20.6
    // becomes 10 to 21, and the next one starts at 21.
    return {{}, {whole(low.x), whole(low.y), whole(high.x) - whole(low.x), whole(high.y) - whole(low.y)}, scale};
}

Rect Part(const Rect& whole, float left, float bottom, float right, float top) {
    return {whole.x + whole.width * left, whole.y + whole.height * bottom, whole.width * (right - left), whole.height * (top - bottom)};
}

/// In the middle of a place, by the largest whole number that fits.
Rect InShape(const Rect& place, Vector2 pixels) {
    // A sprite of 16 by 16 in a place of 100 by 50 fits 3.125 times, so it is drawn at 48 by 48.
    // Only when it doesn't fit even once is it shrunk by a fraction.
    const float fit = std::min(place.width / pixels.x, place.height / pixels.y);
    const Vector2 size = pixels * (fit >= 1 ? std::floor(fit) : fit);
    return {place.x + std::floor((place.width - size.x) / 2), place.y + std::floor((place.height - size.y) / 2), size.x, size.y};
}
}

void Image::Draw(Painter& painter, const Color& tint) const {
    const Ref<Sprite>& shown = stateSprite ? stateSprite : sprite;
    const Color look = color * tint;
    Place place = PlaceOf(*object, object->Get<CanvasRect>()->Inner());
    if (place.rect.width <= 0 || place.rect.height <= 0) return;

    // Textures count from the top.
    const auto draw = [&](const Rect& where, float left, float bottom, float right, float top) {
        // Turns the heights over: the lowest quarter, 0 to 0.25, is read from 0.75 to 1 of the
        // sprite's area.
        const Rect area = shown ? shown->textureArea : Rect();
        painter.Quad(shown ? shown->texture : nullptr, material, where, Part(area, left, 1 - top, right, 1 - bottom), look, place.pose);
    };

    // Place and texture are cut by the same parts, so the picture is uncovered and not squeezed. A
    // fill of 0.3 from the right draws from 0.7 to 1.
    if (mode == Mode::Filled) {
        const float amount = std::clamp(fill, 0.0f, 1.0f);
        const float left = fillFrom == Side::Right ? 1 - amount : 0, right = fillFrom == Side::Left ? amount : 1;
        const float bottom = fillFrom == Side::Top ? 1 - amount : 0, top = fillFrom == Side::Bottom ? amount : 1;
        return draw(Part(place.rect, left, bottom, right, top), left, bottom, right, top);
    }
    if (shown && mode == Mode::Sliced) return painter.SpriteRect(shown, material, place.rect, look, place.scale, place.pose);
    if (shown && mode == Mode::Tiled) {
        const Vector2 tile = shown->pixels.Size() * place.scale;
        // They start at the top left, and the last ones are cut off.
        for (float top = place.rect.height; top > 0; top -= tile.y) {
            const float height = std::min(tile.y, top);
            for (float x = 0; x < place.rect.width; x += tile.x) {
                const float width = std::min(tile.x, place.rect.width - x);
                // Cuts the texture as far as the tile: tiles of 32 pixels across a width of 80
                // give 32, 32 and 16, the last with the left half of the sprite. In the bottom row
                // the upper part stays.
                draw({place.rect.x + x, place.rect.y + top - height, width, height}, 0, 1 - height / tile.y, width / tile.x, 1);
            }
        }
        return;
    }
    if (shown && keepsShape) place.rect = InShape(place.rect, shown->pixels.Size());
    draw(place.rect, 0, 0, 1, 1);
}

REGISTER_COMPONENT(Image, FIELDS(sprite, mode, fill, fillFrom, keepsShape))
