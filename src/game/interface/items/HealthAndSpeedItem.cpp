#include "game/interface/items/HealthAndSpeedItem.h"

#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"

bool HealthAndSpeedItem::PerformItemAction() {
    GameController::player->GainHealth(healthGain);
    GameController::playerControl->BoostSpeed(speedDurationSeconds);
    return true;
}

REGISTER_COMPONENT(HealthAndSpeedItem, FIELDS(healthGain, speedDurationSeconds))
