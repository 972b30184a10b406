/*
 * Using the charm has InventoryManager equip it and, if there is a player control, switches its
 * effect on there too.
 */
#include "game/interface/NoBindCharm.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"
#include "game/core/PlayerControl.h"
#include "game/interface/InventoryManager.h"

bool NoBindCharm::PerformItemAction() {
    InventoryManager::EquipItem(InventoryManager::Item_NoBindCharm, true);
    if (GameController::playerControl) GameController::playerControl->EquipNoBindCharm(true);
    return true;
}

REGISTER_COMPONENT(NoBindCharm)
