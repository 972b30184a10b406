// Where the camera looks, and how it shakes.
#include "engine/animation/Animator.h"
#include "engine/graphics/Camera.h"
#include "game/core/camera/CameraShake.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/GameTools.h"

void SceneCamera::SetCameraTarget(Ref<Object> aTarget) {
    mainCameraFollowPlayer->ChangeTarget(aTarget);
    // Records only that this method was called: even the player's own object counts as another
    // target until SetCameraTargetToPlayer clears the flag.
    cameraTargetChanged = true;
}

void SceneCamera::SetCameraTargetToPlayer() {
    // Both may be gone already when a scene ends.
    if (mainCameraFollowPlayer && ScenePlayer::player) mainCameraFollowPlayer->ChangeTarget(ScenePlayer::player->object);
    // Cleared even when there was nothing left to turn back.
    cameraTargetChanged = false;
}

void SceneCamera::SetCameraSpeed(float aSpeed) {
    if (mainCameraFollowPlayer) mainCameraFollowPlayer->maxSpeed = aSpeed;
}
void SceneCamera::ResetCameraSpeed() { SetCameraSpeed(originalCameraSpeed); }

void SceneCamera::SetCameraAnimState(const std::string& anAnimState, float transitionTime) {
    if (mainCameraAnimator) mainCameraAnimator->CrossFade(anAnimState.empty() ? "Idle" : anAnimState, transitionTime);
}

// The local height leaves out the travel of the rig, so only what moves the animator's object
// within its parent counts.
float SceneCamera::GetCameraAnimOffset() { return mainCameraAnimator ? mainCameraAnimator->object->LocalPosition().y : 0; }

void SceneCamera::InstantJumpCameraToPlayer() {
    mainCameraTransform->SetPosition(Vector2(ScenePlayer::player->Position()));
    // Otherwise the camera would drift on.
    if (mainCameraFollowPlayer) mainCameraFollowPlayer->currentSpeed = {};
}

void SceneCamera::AttachObjectToCamera(Ref<Object> anObject) {
    if (!anObject) return;
    // Ten units along z from the rig, not at the rig's own depth. As its child the object then
    // travels with it.
    anObject->SetPosition(mainCameraTransform->Position() + Vector3(0, 0, 10));
    anObject->SetParent(mainCameraTransform);
}

// A leeway of 0.1 asks for x and y strictly between 0.1 and 0.9, so a point exactly on the border
// is outside. A negative one widens the view: -0.1 accepts from -0.1 to 1.1. At 0.5 or more
// nothing is inside.
bool SceneCamera::IsPointInCamera(const Vector3& point, float leeway) {
    // What still flies when a scene ends may outlive the camera.
    if (!mainCamera) return false;
    const Vector3 place = mainCamera->WorldToViewport(point);
    const auto isInside = [leeway](float part) { return part > leeway && part < 1 - leeway; };
    // The depth has to exceed the leeway too, so a point in the middle of the view still fails
    // when its z is 0 or less and the leeway is 0.
    return place.z > leeway && isInside(place.x) && isInside(place.y);
}

float SceneCamera::GetRealWorldScreenHeight() { return GameTools::GetRealWorldScreenHeight(); }
float SceneCamera::GetRealWorldScreenWidth() { return GameTools::GetRealWorldScreenWidth(); }
// The length of the vector of both sides: a view of 16 by 9 units gives about 18.4.
float SceneCamera::GetRealWorldScreenDiag() { return Vector2(GetRealWorldScreenWidth(), GetRealWorldScreenHeight()).Length(); }

void SceneCamera::ShakeScreen(float magnitude, float duration, bool performHaptic) {
    if (cameraShake) cameraShake->ShakeCamera(magnitude, duration);
    // Doesn't depend on cameraShake, so the device can shake even where the camera can't.
    if (performHaptic) HapticsController::PerformHaptic(magnitude);
}

void SceneCamera::VibrateScreen(float magnitude) {
    if (cameraShake) cameraShake->VibrateCamera(magnitude);
}

void SceneCamera::StopScreenShake() {
    if (cameraShake) cameraShake->StopCameraShake();
}

void SceneCamera::RefreshPlayerShakeCap() {
    if (cameraShake) cameraShake->RefreshPlayerShakeCap();
}

float SceneCamera::GetCurrentCameraShake() { return cameraShake ? cameraShake->shakeAmount : 0; }
