/*
 * Keeps a fade as a direction, `fadeState`, by which Frame moves the alpha until it passes 0 or 1.
 * Then the fade stops, and a finished fade-out can destroy the object.
 */
#include "game/world/looks/FadeSprites.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"

void FadeSprites::Created() {
    renderers.AddAll(object);
    if (fadeInOnStart) {
        // `currentAlpha` starts at 1, so without this the fade-in would be over at its first step.
        SetAlpha(0);
        FadeIn();
    } else if (fadeOutOnStart) {
        FadeOut();
    }
}

void FadeSprites::SetAlpha(float percentAlpha) {
    currentAlpha = percentAlpha;
    renderers.Show(percentAlpha);
}

void FadeSprites::Frame() {
    if (fadeState == 0) return;
    const float alpha = currentAlpha + fadeSpeed * Clock::FrameTime() * static_cast<float>(fadeState);
    SetAlpha(Clamp01(alpha));
    // Tests the unclamped value: a step from 0.95 to 1.05 shows 1 and ends the fade, while landing
    // on exactly 1 takes one more frame.
    if (alpha >= 0 && alpha <= 1) return;
    if (fadeState < 0 && destroyOnFadeOut) object->Destroy();
    fadeState = 0;
}

REGISTER_COMPONENT(FadeSprites, FIELDS(fadeSpeed, fadeInOnStart, fadeOutOnStart, destroyOnFadeOut), OPERATIONS(FadeIn, FadeOut))
