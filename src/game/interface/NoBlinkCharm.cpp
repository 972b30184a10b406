/*
 * Using the charm has InventoryManager equip it and, if there is a player, switches its effect on
 * there too.
 */
#include "game/interface/NoBlinkCharm.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/interface/InventoryManager.h"

bool NoBlinkCharm::PerformItemAction() {
    InventoryManager::EquipItem(InventoryManager::Item_NoBlinkCharm, true);
    if (GameController::player) GameController::player->EquipNoBlinkCharm(true);
    return true;
}

REGISTER_COMPONENT(NoBlinkCharm)
