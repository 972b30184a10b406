/*
 * Swings a plant back and forth through its pictures, from upright up to the one that windLevel
 * allows. Frame acts only when nextWindFrameTime has passed: it lets the level sink by one towards
 * baseWindLevel, derives the pace from it and shows the next picture. SetWindLevel raises the
 * level from outside.
 */
#include "game/world/scenery/WindAnimated.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/tools/RandomTools.h"

void WindAnimated::Created() {
    // What is cut before its first frame stays in the drawing order all the same.
    Base::FirstFrame();
    currentWindSpeed = baseWindSpeed;
    maxWindFrames = static_cast<int>(windSprites.size());
    // The time that each wind level takes off a picture: 2 seconds and four pictures give 0.5. The
    // lower bound of 1 avoids a division by zero without pictures.
    windSpeedIncrments = baseWindSpeed / static_cast<float>(std::max(maxWindFrames, 1));
}

void WindAnimated::Frame() {
    if (Clock::Time() <= nextWindFrameTime) return;
    if (windLevel > baseWindLevel) --windLevel;
    SetWindSpeed();
    // The random part keeps neighbours out of step. At a current speed of 1 the wait is 0.75 to
    // 1.2 seconds, and at 0 it is at most 0.2.
    nextWindFrameTime = Clock::Time() + currentWindSpeed * 0.75f + RandomTools::RandomFloat(0, currentWindSpeed * 0.25f + 0.2f);
    SetNextWindFrame();
}

void WindAnimated::SetWindLevel(int aLevel) {
    // A stronger gust acts in the next Frame instead of waiting out a calm picture. An equal or
    // weaker one leaves the timer alone.
    if (aLevel > windLevel) nextWindFrameTime = 0;
    windLevel = std::max(baseWindLevel, aLevel);
    SetWindSpeed();
}

void WindAnimated::SetWindSpeed() {
    // With 2 seconds and steps of 0.5, level 1 gives 1 second and level 3 gives 0. Higher levels
    // stay at 0.
    currentWindSpeed = std::clamp(baseWindSpeed - windSpeedIncrments * static_cast<float>(windLevel + 1), 0.0f, baseWindSpeed);
}

void WindAnimated::SetNextWindFrame() {
    if (currentWindFrame <= 0) currentWindAnimDirection = 1;
    // Tested after the lower end, so at level 0 the direction is -1 and the clamp in SetWindFrame
    // holds picture 0. When a gust fades, the plant comes back one picture at a time.
    if (currentWindFrame >= std::min(windLevel, maxWindFrames - 1)) currentWindAnimDirection = -1;
    SetWindFrame(currentWindFrame + currentWindAnimDirection);
}

void WindAnimated::SetWindFrame(int aFrame) {
    // With a single picture, or in no wind at all, it stands upright.
    currentWindFrame = std::clamp(aFrame, 0, std::max(maxWindFrames - 1, 0));
    if (mainRenderer && maxWindFrames > 0) mainRenderer->sprite = windSprites[static_cast<size_t>(currentWindFrame)];
}

REGISTER_COMPONENT(WindAnimated, FIELDS(baseWindSpeed, windSprites, mainRenderer, windLevel, baseWindLevel))
