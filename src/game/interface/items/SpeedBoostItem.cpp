/*
 * Passes the drink's duration, 30 seconds unless set otherwise, to the player's control.
 */
#include "game/interface/items/SpeedBoostItem.h"

#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

bool SpeedBoostItem::PerformItemAction() {
    ScenePlayer::playerControl->BoostSpeed(durationSeconds);
    return true;
}

REGISTER_COMPONENT(SpeedBoostItem, FIELDS(durationSeconds))
