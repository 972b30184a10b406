/*
 * Moves the camera target away from the warp, along the line to its original place, by a distance
 * that follows the screen size.
 */
#include "game/world/ways/CameraLedWarp.h"

#include "engine/data/Register.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/tools/GameTools.h"

bool CameraLedWarp::ShouldAdjustCameraTarget() const { return newCameraTarget && (GameTools::IsLandscape() ? adjustForLandscape : adjustForPortrait); }

void CameraLedWarp::PlaceCameraTarget(float offset) {
    if (!ShouldAdjustCameraTarget()) {
        // After a change of orientation the target may still stand where an earlier call put it.
        if (newCameraTarget && !firstCameraAjustment) newCameraTarget->SetPosition(originalCameraPos);
        return;
    }
    // Kept only once: later calls would read a place that this method has itself set.
    if (std::exchange(firstCameraAjustment, false)) originalCameraPos = newCameraTarget->Position();
    const Vector3 direction = (originalCameraPos - Position()).Normalized();
    const float x = direction.x * (SceneCamera::GetRealWorldScreenWidth() / 2 + offset);
    const float y = direction.y * (SceneCamera::GetRealWorldScreenHeight() / 2 + offset);
    newCameraTarget->SetPosition(Position() + Vector3(x, y, 0));
}

REGISTER_COMPONENT(CameraLedWarp, FIELDS(newCameraTarget, adjustForLandscape, adjustForPortrait))
