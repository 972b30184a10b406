/*
 * Switches the player's dodge off when he is here and on again otherwise, if there is a
 * playerControl.
 */
#include "game/world/DisableDodgeArea.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"
#include "game/core/PlayerControl.h"

void DisableDodgeArea::Affect(bool isHere) {
    if (GameController::playerControl) GameController::playerControl->EnablePlayerDodge(!isHere);
}

REGISTER_COMPONENT(DisableDodgeArea)
