/*
 * Fades the sprites below its object by scaling each one's own alpha, so half-transparent sprites
 * keep their proportion.
 */
#include "game/world/FadeSprites.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"

void FadeSprites::Created() {
    for (const Ref<SpriteRenderer>& each : object->GetAllBelow<SpriteRenderer>(true)) AddRenderer(each);
    if (fadeInOnStart) {
        // Comes after the renderers are added, because AddRenderer takes their alpha at that
        // moment as the full one.
        SetAlpha(0);
        FadeIn();
    } else if (fadeOutOnStart) {
        FadeOut();
    }
}

void FadeSprites::AddRenderer(Ref<SpriteRenderer> renderer) {
    const auto isSame = [&](const auto& each) { return each.first == renderer; };
    if (renderer && std::none_of(renderers.begin(), renderers.end(), isSame)) renderers.emplace_back(renderer, renderer->color.a);
}

void FadeSprites::SetAlpha(float percentAlpha) {
    currentAlpha = percentAlpha;
    for (const auto& [renderer, fullAlpha] : renderers) {
        // A sprite with full alpha 0.8 gets 0.4 at half fade.
        if (renderer) renderer->color.a = fullAlpha * percentAlpha;
    }
}

void FadeSprites::Frame() {
    if (fadeState == 0) return;
    const float alpha = currentAlpha + fadeSpeed * Clock::FrameTime() * static_cast<float>(fadeState);
    SetAlpha(Clamp01(alpha));
    // SetAlpha stored the clamped value. Equal means the fade is still within 0 to 1 and goes on;
    // a difference means it ran past an end and is finished.
    if (alpha == currentAlpha) return;
    if (fadeState < 0 && destroyOnFadeOut) object->Destroy();
    fadeState = 0;
}

REGISTER_COMPONENT(FadeSprites, FIELDS(fadeSpeed, fadeInOnStart, fadeOutOnStart, destroyOnFadeOut), OPERATIONS(FadeIn, FadeOut))
