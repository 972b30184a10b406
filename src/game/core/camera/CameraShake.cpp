/*
 * Shakes the camera by moving or turning it at random each frame. ShakeCamera adds a shake that
 * fades, VibrateCamera a push for a single frame, and both start the same routine unless it runs
 * already. Rest puts the camera back to its neutral place.
 */
#include "game/core/camera/CameraShake.h"

#include "engine/data/Register.h"
#include "engine/maths/Random.h"
#include "game/core/scene/GameController.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"

void CameraShake::ShakeCamera(float amount, float duration) {
    // Strength adds up to the cap, duration without one. Both sums become the new start from which
    // the fading is measured.
    shakeAmount = std::min(shakeAmount + amount, GetPlayerShakeCap());
    shakeDuration += duration;
    startAmount = shakeAmount;
    startDuration = shakeDuration;
    if (!isRunning) Shake();
}

void CameraShake::VibrateCamera(float amount) {
    vibrateAmount = std::min(vibrateAmount + amount, GetPlayerShakeCap());
    if (!isRunning) Shake();
}

void CameraShake::StopCameraShake() { shakeAmount = shakeDuration = 0; }

float CameraShake::GetPlayerShakeCap() {
    if (std::exchange(refreshPlayerShakeCap, false)) playerShakeCap = SaveManager::GetPlayerShakeCap();
    return playerShakeCap;
}

Routine CameraShake::Shake() {
    Begin(isRunning, [this] { Rest(); });
    // The duration shrinks by a share of itself and so would hardly ever reach zero; the
    // thresholds end the loop.
    while (vibrateAmount > 0 || (shakeDuration > 0.005f && shakeAmount > 0.15f)) {
        // A hit's freeze shakes, a menu doesn't.
        if (!PauseController::isPaused && !GameController::settingsOpen) ShakeOnce();
        // Frames pass during a pause too, but neither duration nor vibration is used up.
        co_await NextFrame();
    }
    isRunning.End();
}

void CameraShake::ShakeOnce() {
    const Vector3 place = Random::Shared().PointInSphere() * (SHAKE_AMOUNT_MODIFIER * (shakeAmount + vibrateAmount));
    vibrateAmount = 0;
    shakePercentage = startDuration > 0 ? shakeDuration / startDuration : 0;
    // Strength follows the time left: after a start with strength 2 and duration 1, a remaining
    // 0.5 gives 1.
    shakeAmount = shakePercentage * startAmount;
    shakeDuration *= 1 - Clamp01(Clock::FrameTime());

    // Depth is dropped, so the camera moves only sideways and up or down, or turns about those two
    // axes.
    const Vector3 flat(place.x, place.y);
    if (is3d) {
        object->SetLocalRotation(Quaternion::FromAngles(flat));
    } else {
        object->SetLocalPosition(smooth ? Blend(object->LocalPosition(), flat, Clock::FrameTime() * smoothAmount) : flat);
    }
}

void CameraShake::Rest() {
    shakeAmount = shakeDuration = 0;
    object->SetLocalPosition({});
    if (is3d) object->SetLocalRotation({});
}

REGISTER_COMPONENT(CameraShake, FIELDS(SHAKE_AMOUNT_MODIFIER, smooth, smoothAmount, is3d), OPERATIONS(StopCameraShake))
