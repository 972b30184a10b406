/*
 * Sends the camera ahead and moves the player after it. TriggerEnter() remembers who came in,
 * points the camera at this warp's target and begins a timed wait. Frame() ends the wait when the
 * camera is near enough and passes him to the other warp. If that is a JumpWarp too, its
 * WarpHere() puts the camera at its own target and then resets what it follows.
 */
#include "game/world/ways/JumpWarp.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"

void JumpWarp::TriggerEnter(Ref<Collider> other) {
    // Base::TriggerEnter() would warp at once.
    if (!warpTo || !CanWarp() || !other->Get<Player>() || GameController::IsLeaving()) return;
    targetTransform = other->object;
    SetCameraToTargetPoint();
    Begin(waitForCameraToWarp, [this] {
        // Whoever has taken the camera in the meantime keeps it.
        if (IsCameraLed()) GiveCameraBack();
    });
}

void JumpWarp::SetCameraToTargetPoint() {
    const Ref<FollowPlayer> follower = SceneCamera::mainCameraFollowPlayer;
    if (!newCameraTarget || !follower) return;
    AdjustCameraTarget();
    // The target takes over the camera's depth, so that following it moves the camera only across
    // the picture.
    newCameraTarget->SetPosition(Vector3(Vector2(newCameraTarget->Position()), follower->Position().z));
    follower->target = newCameraTarget;
}

void JumpWarp::Frame() {
    if (!waitForCameraToWarp) return;
    // Another warp or a scene has taken the camera, and with it the player.
    if (newCameraTarget && !IsCameraLed()) return waitForCameraToWarp.End();
    const Ref<Object> camera = SceneCamera::mainCameraTransform;
    // At a distance of 6 he still waits, at 5.9 he goes. Without a target or a camera there is
    // nothing to wait for, and he is moved in the first frame.
    if (newCameraTarget && camera && Distance(Vector2(camera->Position()), Vector2(newCameraTarget->Position())) >= CAMERA_REACH) return;
    waitForCameraToWarp.End();
    if (warpTo && targetTransform && IsWarpableObject(targetTransform)) warpTo->WarpHere(targetTransform, this);
}

bool JumpWarp::IsCameraLed() const {
    const Ref<FollowPlayer> follower = SceneCamera::mainCameraFollowPlayer;
    return follower && follower->target == newCameraTarget;
}

void JumpWarp::GiveCameraBack() {
    if (SceneCamera::mainCameraFollowPlayer && !GameController::IsLeaving()) SceneCamera::mainCameraFollowPlayer->ResetTarget();
}

void JumpWarp::WarpHere(Ref<Object> thing, Ref<Warp> fromWarp) {
    // Other things that come through leave the camera alone.
    if (thing->Get<Player>()) {
        AdjustCameraTarget();
        if (newCameraTarget) MoveObjectToPositionKeepingZPos(SceneCamera::mainCameraTransform, newCameraTarget->Position());
        GiveCameraBack();
    }
    Base::WarpHere(thing, fromWarp);
}

REGISTER_COMPONENT(JumpWarp, FIELDS(adjustmentOffset))
