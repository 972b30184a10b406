// Where the camera looks, and how it shakes.
#include "engine/animation/Animator.h"
#include "engine/graphics/Camera.h"
#include "game/core/camera/CameraShake.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"

void GameController::SetCameraTarget(Ref<Object> aTarget) {
    mainCameraFollowPlayer->ChangeTarget(aTarget);
    cameraTargetChanged = true;
}

void GameController::SetCameraTargetToPlayer() {
    // Both may be gone already when a scene ends.
    if (mainCameraFollowPlayer && player) mainCameraFollowPlayer->ChangeTarget(player->object);
    // Cleared even when the target couldn't be changed.
    cameraTargetChanged = false;
}

void GameController::SetCameraSpeed(float aSpeed) { mainCameraFollowPlayer->maxSpeed = aSpeed; }
// Goes back to the speed that FollowPlayer had when the scene started, however often it was set
// since.
void GameController::ResetCameraSpeed() { SetCameraSpeed(originalCameraSpeed); }

void GameController::SetCameraAnimState(const std::string& anAnimState, float transitionTime) {
    // An empty name stands for the resting state, "Idle".
    if (mainCameraAnimator) mainCameraAnimator->CrossFade(anAnimState.empty() ? "Idle" : anAnimState, transitionTime);
}

float GameController::GetCameraAnimOffset() {
    if (!mainCameraAnimator) return 0;
    if (mainCameraAnimator->IsIn("CameraUp")) return 4;
    return mainCameraAnimator->IsIn("CameraUp2") ? 5 : 0;
}

void GameController::InstantJumpCameraToPlayer() {
    // Only his x and y are handed on, so the player's depth has no say in where the camera goes.
    mainCameraTransform->SetPosition(Vector2(player->Position()));
    // Or it would drift on.
    if (mainCameraFollowPlayer) mainCameraFollowPlayer->currentSpeed = {};
}

void GameController::AttachObjectToCamera(Ref<Object> anObject) {
    if (!anObject) return;
    // Centred on the camera's x and y and ten units further along z. The parent is set afterwards,
    // so that the object goes along with the camera from then on.
    anObject->SetPosition(mainCameraTransform->Position() + Vector3(0, 0, 10));
    anObject->SetParent(mainCameraTransform);
}

bool GameController::IsPointInCamera(const Vector3& point, float leeway) {
    const Vector3 place = mainCamera->WorldToViewport(point);
    // The leeway narrows the view on each side: 0.1 accepts parts between 0.1 and 0.9, while -0.1
    // also accepts points slightly outside, from -0.1 to 1.1. The limits themselves don't count as
    // inside, and from 0.5 on no point fits.
    const auto isInside = [leeway](float part) { return part > leeway && part < 1 - leeway; };
    return place.z > leeway && isInside(place.x) && isInside(place.y);
}

// The haptic doesn't depend on the camera: it is performed even where there is no CameraShake.
void GameController::ShakeScreen(float magnitude, float duration, bool performHaptic) {
    if (cameraShake) cameraShake->ShakeCamera(magnitude, duration);
    if (performHaptic) HapticsController::PerformHaptic(magnitude);
}

void GameController::VibrateScreen(float magnitude) {
    if (cameraShake) cameraShake->VibrateCamera(magnitude);
}

void GameController::StopScreenShake() {
    if (cameraShake) cameraShake->StopCameraShake();
}

void GameController::RefreshPlayerShakeCap() {
    if (cameraShake) cameraShake->RefreshPlayerShakeCap();
}

float GameController::GetCurrentCameraShake() { return cameraShake ? cameraShake->shakeAmount : 0; }
