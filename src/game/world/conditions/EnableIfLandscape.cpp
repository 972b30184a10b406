/*
 * Shows or hides the children by the shape of the screen, on being switched on and again whenever
 * the screen is turned.
 */
#include "game/world/conditions/EnableIfLandscape.h"

#include "engine/data/Register.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/tools/GameTools.h"

void EnableIfLandscape::FirstFrame() {
    // Without Base::FirstFrame(): only the screen decides.
    SceneEvents::AddScreenReorientListener({this, &EnableIfLandscape::Refresh});
}

void EnableIfLandscape::Refresh() { SetChildrenEnabled(GameTools::IsLandscape()); }

REGISTER_COMPONENT(EnableIfLandscape)
