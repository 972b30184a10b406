#pragma once

#include "engine/core/Component.h"

class MeshGradient;

/// Lets a shaft of light break through slowly now and then, and fade away again.
class GradientGodrayAnimator : public Component {
    COMPONENT(GradientGodrayAnimator, Component)
public:
    // Seconds without light, and seconds from the first shine to the last.
    float minUnlitTime = 1;
    float maxUnlitTime = 8;
    float currentUnlitTime = 8;
    float minFadeTime = 10;
    float maxFadeTime = 25;
    float currentFadeTime = 0;
    float fullLightValue = 0.35f;
    Ref<MeshGradient> meshGradient;
    bool fadeIn = false;
    bool fadeOut = false;
    float currentAlpha = 0;
    float refVelocity = 0;
    float startTime = 0;

    void FirstFrame() override { Wait(); }
    void Frame() override;

private:
    void Wait();
    void FadeTo(float alpha);
};
