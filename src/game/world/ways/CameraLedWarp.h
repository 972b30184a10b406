#pragma once

#include "game/world/ways/Warp.h"

/// A warp that the camera goes ahead to, out of the picture, and comes back from.
class CameraLedWarp : public Warp {
    COMPONENT(CameraLedWarp, Warp)
public:
    /// Stands beyond the exit: the camera leaves towards it and comes in from it.
    Ref<Object> newCameraTarget;
    // On such screens it is moved to just outside the picture.
    bool adjustForLandscape = true;
    bool adjustForPortrait = false;
    bool firstCameraAjustment = true;
    Vector3 originalCameraPos;

    bool ShouldAdjustCameraTarget() const;

protected:
    void PlaceCameraTarget(float offset);
};
