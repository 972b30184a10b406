/*
 * Turns on the player's ability to deflect projectiles; nothing here turns it off again.
 */
#include "game/interface/DeflectProjectilesItem.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"
#include "game/core/PlayerControl.h"

bool DeflectProjectilesItem::PerformItemAction() {
    GameController::playerControl->SetCanDeflectProjectiles(true);
    return true;
}

REGISTER_COMPONENT(DeflectProjectilesItem)
