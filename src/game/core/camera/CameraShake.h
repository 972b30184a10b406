#pragma once

#include "engine/core/Component.h"

/// Shakes the camera within its rig, as strongly as the player allows.
class CameraShake : public Component {
    COMPONENT(CameraShake, Component)
public:
    float SHAKE_AMOUNT_MODIFIER = 0.25f;
    /// The camera eases to each new place instead of jumping there.
    bool smooth = false;
    float smoothAmount = 5;
    /// The camera turns instead of moving: in a view with depth, moving it would show little.
    bool is3d = false;

    float shakeAmount = 0;
    /// Falls ever more slowly, so a shake of one second is felt for longer than that.
    float shakeDuration = 0;
    /// How strongly the camera shakes in the next frame only, on top of a shake that runs and fades as it would without.
    float vibrateAmount = 0;
    float shakePercentage = 0;
    float startAmount = 0;
    float startDuration = 0;
    TimedState isRunning;
    /// The strongest shake that the player's settings allow.
    float playerShakeCap = 3;
    bool refreshPlayerShakeCap = true;

    void ShakeCamera(float amount, float duration);
    void VibrateCamera(float amount);
    void StopCameraShake();
    void RefreshPlayerShakeCap() { refreshPlayerShakeCap = true; }

private:
    float GetPlayerShakeCap();
    Routine Shake();
    void ShakeOnce();
    void Rest();
};
