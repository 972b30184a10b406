/*
 * Gives the player this area's mask interaction while he is here, and 0 otherwise. Without a
 * player nothing happens.
 */
#include "game/world/PlayerMaskEnableArea.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"

void PlayerMaskEnableArea::Affect(bool isHere) {
    if (GameController::player) GameController::player->SetMaskInteraction(isHere ? interaction : 0);
}

REGISTER_COMPONENT(PlayerMaskEnableArea, FIELDS(interaction))
