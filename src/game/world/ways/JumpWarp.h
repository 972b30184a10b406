#pragma once

#include "game/world/ways/CameraLedWarp.h"

/// The camera goes first, out of the picture, and the player follows once it is there. He can walk on meanwhile.
class JumpWarp : public CameraLedWarp {
    COMPONENT(JumpWarp, CameraLedWarp)
public:
    /// Nearer than this, the camera is there.
    static constexpr float CAMERA_REACH = 6;

    TimedState waitForCameraToWarp;
    Ref<Object> targetTransform;
    float adjustmentOffset = 6;

    void SetCameraToTargetPoint();
    void AdjustCameraTarget() { PlaceCameraTarget(adjustmentOffset); }

    using CameraLedWarp::WarpHere;
    void WarpHere(Ref<Object> thing, Ref<Warp> fromWarp) override;
    void TriggerEnter(Ref<Collider> other) override;
    void Frame() override;

private:
    /// It is still on its way to this warp's target.
    bool IsCameraLed() const;
    static void GiveCameraBack();
};
