/*
 * Switches everything that depends on the perspective in one call: the projection of the cameras,
 * which of the two follow components runs, the player's movement target and the turning figures.
 * The switch back to the flat view also clears what the view with depth has left behind.
 */
#include "game/core/camera/PerspectiveController.h"

#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "game/core/camera/FaceCamera3D.h"
#include "game/core/camera/Follow3D.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"

void PerspectiveController::FirstFrame() {
    // Otherwise nothing is applied at the start, so the scene has to be set up flat already.
    if (startIn3d) SwitchTo3D();
}

void PerspectiveController::SwitchPerspective(bool is3d) {
    currentIs3d = is3d;
    SceneCamera::mainCamera->isOrthographic = !is3d;
    for (const Ref<Camera>& each : additionalCameras) each->isOrthographic = !is3d;
    cameraFollow->SetEnabled(!is3d);
    camera3DFollow->SetEnabled(is3d);

    if (!is3d) {
        // He may be gone already, on his way out of the scene.
        if (ScenePlayer::playerControl) ScenePlayer::playerControl->ClearMovementTarget3D();
        camera3DFollow->object->SetRotation({});
        camera3DFollow->SetPosition(Vector3(0, 0, -10));
        camera3DFollow->focusTarget = nullptr;
        // Comes after the reset above, whose fixed place takes no account of where the player is.
        SceneCamera::InstantJumpCameraToPlayer();
    } else if (focusObject) {
        camera3DFollow->focusTarget = focusObject;
        if (ScenePlayer::playerControl) ScenePlayer::playerControl->SetMovementTarget3D(focusObject);
    }
    for (const Ref<FaceCamera3D>& each : faceCameraObjects) {
        // A figure that turns only at the start destroys its FaceCamera3D, so entries may be empty
        // by now.
        if (each) each->EnableFaceCamera(is3d);
    }
}

REGISTER_COMPONENT(PerspectiveController, FIELDS(cameraFollow, camera3DFollow, additionalCameras, faceCameraObjects, focusObject, startIn3d),
                   OPERATIONS(SwitchTo3D, SwitchTo2D, TogglePerspective))
