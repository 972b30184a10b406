/*
 * Heals the player and boosts his speed for a set time in one use. Both he and his control must
 * exist by then.
 */
#include "game/interface/HealthAndSpeedItem.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/core/PlayerControl.h"

bool HealthAndSpeedItem::PerformItemAction() {
    GameController::player->GainHealth(healthGain);
    GameController::playerControl->BoostSpeed(speedDurationSeconds);
    return true;
}

REGISTER_COMPONENT(HealthAndSpeedItem, FIELDS(healthGain, speedDurationSeconds))
