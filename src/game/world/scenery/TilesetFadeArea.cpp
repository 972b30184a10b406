/*
 * Eases the tile map's colour towards full or zero alpha, as Affect sets the direction, and rests
 * once it is there.
 */
#include "game/world/scenery/TilesetFadeArea.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/TileMap.h"

void TilesetFadeArea::FirstFrame() { originalTilemapColor = tilemapToFade->color; }

void TilesetFadeArea::Frame() {
    if (fadeDirection == 0 || !tilemapToFade) return;
    Color& color = tilemapToFade->color;
    const Color target = Color(originalTilemapColor.r, originalTilemapColor.g, originalTilemapColor.b, fadeDirection > 0 ? originalTilemapColor.a : 0);
    // Each step covers a share of what is left: at a speed of 8 and a frame time of 0.02 that is
    // 0.16, so alpha goes 1, 0.84, 0.7056. The target is only approached, hence the small
    // tolerance below.
    color = Blend(color, target, Clock::FrameTime() * FADE_SPEED);
    const Color left = (target - color) * (target - color);
    if (left.r + left.g + left.b + left.a < 1e-10f) fadeDirection = 0;
}

REGISTER_COMPONENT(TilesetFadeArea, FIELDS(tilemapToFade, FADE_SPEED))
