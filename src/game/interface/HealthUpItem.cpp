/*
 * Gives the player healthGain points of health when used, and then returns true.
 */
#include "game/interface/HealthUpItem.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"

bool HealthUpItem::PerformItemAction() {
    GameController::player->GainHealth(healthGain);
    return true;
}

REGISTER_COMPONENT(HealthUpItem, FIELDS(healthGain))
