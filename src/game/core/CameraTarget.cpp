/*
 * Gives the camera back to the player when this component is destroyed.
 */
#include "game/core/CameraTarget.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"

void CameraTarget::Destroyed() { GameController::SetCameraTargetToPlayer(); }

REGISTER_COMPONENT(CameraTarget)
