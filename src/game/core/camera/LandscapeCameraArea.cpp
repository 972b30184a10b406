#include "game/core/camera/LandscapeCameraArea.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"
#include "game/save/GameTools.h"
#include "game/world/areas/PlayerAreaCheck.h"

void LandscapeCameraArea::FirstFrame() {
    GameController::AddScreenReorientListener({this, &LandscapeCameraArea::OnScreenReorient});
    if (!playerAreaCheck) return;
    playerAreaCheck->OnPlayerEnter({this, &LandscapeCameraArea::OnPlayerEnter});
    playerAreaCheck->OnPlayerLeave({this, &LandscapeCameraArea::OnPlayerLeave});
}

void LandscapeCameraArea::OnPlayerEnter() {
    if (GameTools::IsLofiLandscape()) GameController::SetCameraAnimState(animState, transitionTime);
}

void LandscapeCameraArea::OnPlayerLeave() {
    if (GameTools::IsLofiLandscape()) GameController::SetCameraAnimState("", transitionTime);
}

void LandscapeCameraArea::OnScreenReorient() {
    if (playerAreaCheck && playerAreaCheck->IsPlayerInArea()) GameController::SetCameraAnimState(GameTools::IsLofiLandscape() ? animState : "", 0);
}

REGISTER_COMPONENT(LandscapeCameraArea, FIELDS(animState, transitionTime, playerAreaCheck))
