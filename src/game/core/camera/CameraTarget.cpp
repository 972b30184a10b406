#include "game/core/camera/CameraTarget.h"

#include "engine/data/Register.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/scene/SceneCamera.h"

void CameraTarget::Destroyed() {
    const Ref<FollowPlayer> rig = SceneCamera::mainCameraFollowPlayer;
    // Somebody else may have led the camera away already.
    if (!rig || !rig->target || rig->target == object) SceneCamera::SetCameraTargetToPlayer();
}

REGISTER_COMPONENT(CameraTarget)
