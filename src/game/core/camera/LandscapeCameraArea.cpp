/*
 * Sets the camera's animation state when the player enters or leaves the area, but only while the
 * screen counts as lofi landscape. A change of the screen is handled apart, since it can make that
 * test come out differently while the player stays inside.
 */
#include "game/core/camera/LandscapeCameraArea.h"

#include "engine/data/Register.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/tools/GameTools.h"
#include "game/world/areas/PlayerAreaCheck.h"

void LandscapeCameraArea::FirstFrame() {
    SceneEvents::AddScreenReorientListener({this, &LandscapeCameraArea::OnScreenReorient});
    if (!playerAreaCheck) return;
    playerAreaCheck->OnPlayerEnter({this, &LandscapeCameraArea::OnPlayerEnter});
    playerAreaCheck->OnPlayerLeave({this, &LandscapeCameraArea::OnPlayerLeave});
}

void LandscapeCameraArea::OnPlayerEnter() {
    if (GameTools::IsLofiLandscape()) SceneCamera::SetCameraAnimState(animState, transitionTime);
}

void LandscapeCameraArea::OnPlayerLeave() {
    if (GameTools::IsLofiLandscape()) SceneCamera::SetCameraAnimState("", transitionTime);
}

void LandscapeCameraArea::OnScreenReorient() {
    // A player inside may have entered when OnPlayerEnter had nothing to do, so the state is
    // chosen again here, with a transition time of 0.
    if (playerAreaCheck && playerAreaCheck->IsPlayerInArea()) SceneCamera::SetCameraAnimState(GameTools::IsLofiLandscape() ? animState : "", 0);
}

REGISTER_COMPONENT(LandscapeCameraArea, FIELDS(animState, transitionTime, playerAreaCheck))
