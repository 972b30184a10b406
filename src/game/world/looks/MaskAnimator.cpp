/*
 * Adds up the frame times and puts the next picture into the mask once the sum exceeds
 * `frameDuration`, starting over after the last one.
 */
#include "game/world/looks/MaskAnimator.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteMask.h"

void MaskAnimator::FirstFrame() { spriteMask = Get<SpriteMask>(); }

void MaskAnimator::Frame() {
    currentTime += Clock::FrameTime();
    if (currentTime <= frameDuration || frames.empty()) return;
    // The excess is dropped, so a frame of 0.6 seconds at a duration of 0.25 moves on by one
    // picture, not two.
    currentTime = 0;
    // Counts on before showing, so the first change brings `frames[1]`; until then the mask keeps
    // the sprite it came with.
    currentFrame = (currentFrame + 1) % static_cast<int>(frames.size());
    spriteMask->sprite = frames[static_cast<size_t>(currentFrame)];
}

REGISTER_COMPONENT(MaskAnimator, FIELDS(frameDuration, frames))
