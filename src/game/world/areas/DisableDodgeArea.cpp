#include "game/world/areas/DisableDodgeArea.h"

#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"

void DisableDodgeArea::Affect(bool isHere) {
    if (GameController::playerControl) GameController::playerControl->EnablePlayerDodge(!isHere, this);
}

REGISTER_COMPONENT(DisableDodgeArea)
