#include "game/world/conditions/EnableIfLandscape.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"
#include "game/save/GameTools.h"

void EnableIfLandscape::FirstFrame() {
    // Without Base::FirstFrame(): only the screen decides.
    GameController::AddScreenReorientListener({this, &EnableIfLandscape::Refresh});
}

void EnableIfLandscape::Refresh() { SetChildrenEnabled(GameTools::IsLandscape()); }

REGISTER_COMPONENT(EnableIfLandscape)
