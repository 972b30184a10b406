#include "game/core/camera/CameraTarget.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"

void CameraTarget::Destroyed() { GameController::SetCameraTargetToPlayer(); }

REGISTER_COMPONENT(CameraTarget)
