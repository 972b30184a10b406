/*
 * Passes the registered durationSeconds to the player control's BoostSpeed and reports the action
 * as done.
 */
#include "game/interface/SpeedBoostItem.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"
#include "game/core/PlayerControl.h"

bool SpeedBoostItem::PerformItemAction() {
    GameController::playerControl->BoostSpeed(durationSeconds);
    return true;
}

REGISTER_COMPONENT(SpeedBoostItem, FIELDS(durationSeconds))
