#pragma once

#include "game/world/ways/Warp.h"

/// Base of warps to which the camera goes first: it leaves the picture towards `newCameraTarget`, and comes in again from there when the player arrives.
class CameraLedWarp : public Warp {
    COMPONENT(CameraLedWarp, Warp)
public:
    /// Stands beyond the exit: the camera leaves towards it and comes in from it.
    Ref<Object> newCameraTarget;
    // On such screens `newCameraTarget` is moved to just outside the picture.
    bool adjustForLandscape = true;
    bool adjustForPortrait = false;
    bool firstCameraAjustment = true;
    Vector3 originalCameraPos;

    bool ShouldAdjustCameraTarget() const;

protected:
    void PlaceCameraTarget(float offset);
};
