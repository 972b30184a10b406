/*
 * Draws a sprite plainly at rest and as two quads during a gust, the upper one a pixel further
 * along x; the clock and the position alone decide which, so nothing is kept between frames.
 */
#include "game/world/looks/SwayingSprite.h"

#include <cmath>

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Sprite.h"

void SwayingSprite::Draw(Painter& painter) const {
    constexpr float GustLength = 40;
    // With 5 seconds a gust, a treetop 20 units further right leans 2.5 seconds later.
    const float gust = Clock::Time() / gustSeconds - Position().x / GustLength + Position().y / GustLength * 0.4f;
    // Leans for a third of the time, with a short breath in it.
    const float part = gust - std::floor(gust);
    if (!sprite || part > 0.36f || (part > 0.14f && part < 0.2f)) return Base::Draw(painter);

    const Rect area = sprite->Area(), texture = sprite->textureArea;
    const Matrix& pose = object->World();
    // The cut falls between whole rows of pixels: 32 rows and a stem of 0.3 give 10 rows, so
    // 0.3125.
    const float still = std::round(sprite->pixels.height * stem) / sprite->pixels.height;
    painter.Quad(sprite->texture, material, {area.x, area.y, area.width, area.height * still},
                 {texture.x, texture.y + texture.height * (1 - still), texture.width, texture.height * still}, color, pose);
    painter.Quad(sprite->texture, material, {area.x + 1 / sprite->pixelsPerUnit, area.y + area.height * still, area.width, area.height * (1 - still)},
                 {texture.x, texture.y, texture.width, texture.height * (1 - still)}, color, pose);
}

REGISTER_COMPONENT(SwayingSprite, FIELDS(stem, gustSeconds))
