/*
 * Runs a light through a cycle of dark, brightening and dimming. Wait draws new lengths and
 * restarts the clock, Frame picks the phase from the time passed since then, and FadeTo eases the
 * alpha and hands it to the gradient. Both flags being false means the dark phase.
 */
#include "game/world/scenery/GradientGodrayAnimator.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "game/core/tools/RandomTools.h"
#include "game/world/looks/MeshGradient.h"

void GradientGodrayAnimator::Wait() {
    fadeIn = fadeOut = false;
    startTime = Clock::Time();
    currentUnlitTime = RandomTools::RandomFloat(minUnlitTime, maxUnlitTime);
    currentFadeTime = RandomTools::RandomFloat(minFadeTime, maxFadeTime);
}

void GradientGodrayAnimator::Frame() {
    const float passed = Clock::Time() - startTime;
    if (fadeIn) {
        if (currentAlpha < fullLightValue) FadeTo(fullLightValue);
        // With 4 seconds unlit and a fade time of 10, brightening starts after 4 seconds and turns
        // to dimming after 9.
        fadeIn = passed <= currentUnlitTime + currentFadeTime * 0.5f;
        fadeOut = !fadeIn;
    } else if (fadeOut) {
        if (currentAlpha > 0) FadeTo(0);
        // In that example the next cycle starts after 16 seconds, two of them extra time for
        // dimming.
        if (passed > currentUnlitTime + currentFadeTime + 2) Wait();
    } else {
        fadeIn = passed > currentUnlitTime;
    }
}

void GradientGodrayAnimator::FadeTo(float alpha) {
    currentAlpha = Smooth(currentAlpha, alpha, refVelocity, currentFadeTime * 0.5f, Infinity, Clock::FrameTime());
    if (!meshGradient) return;
    meshGradient->TopColor.a = currentAlpha;
    meshGradient->RefreshGradient();
}

REGISTER_COMPONENT(GradientGodrayAnimator, FIELDS(minUnlitTime, maxUnlitTime, minFadeTime, maxFadeTime, fullLightValue, meshGradient))
