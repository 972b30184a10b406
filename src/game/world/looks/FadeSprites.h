#pragma once

#include "engine/core/Component.h"
#include "game/world/looks/SpriteAlphas.h"

/// Fades all sprites on its object and below in or out, at the start or when FadeIn or FadeOut is called.
class FadeSprites : public Component {
    COMPONENT(FadeSprites, Component)
public:
    /// Parts of the full alpha a second.
    float fadeSpeed = 1;
    bool fadeInOnStart = true;
    /// Without effect if `fadeInOnStart` is set.
    bool fadeOutOnStart = false;
    bool destroyOnFadeOut = true;
    /// 1 while fading in, -1 while fading out.
    int fadeState = 0;
    float currentAlpha = 1;
    SpriteAlphas renderers;

    void FadeIn() { fadeState = 1; }
    void FadeOut() { fadeState = -1; }
    void SetAlpha(float percentAlpha);
    void AddRenderer(Ref<SpriteRenderer> renderer) { renderers.Add(renderer); }

    void Created() override;
    void Frame() override;
};
