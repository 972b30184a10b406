#include "game/core/camera/CameraTarget.h"

#include "engine/data/Register.h"
#include "game/core/scene/SceneCamera.h"

void CameraTarget::Destroyed() { SceneCamera::SetCameraTargetToPlayer(); }

REGISTER_COMPONENT(CameraTarget)
