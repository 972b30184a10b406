#include "game/world/areas/PlayerMaskEnableArea.h"

#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"

void PlayerMaskEnableArea::Affect(bool isHere) {
    if (GameController::player) GameController::player->SetMaskInteraction(isHere ? interaction : 0);
}

REGISTER_COMPONENT(PlayerMaskEnableArea, FIELDS(interaction))
