#pragma once

#include "game/world/ways/CameraLedWarp.h"

/// A warp through which the camera goes first, out of the picture. The player follows once the camera is there, and can walk on meanwhile.
class JumpWarp : public CameraLedWarp {
    COMPONENT(JumpWarp, CameraLedWarp)
public:
    /// Nearer to its target than this, the camera is there.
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
    /// Whether the camera is still on its way to this warp's target.
    bool IsCameraLed() const;
    static void GiveCameraBack();
};
