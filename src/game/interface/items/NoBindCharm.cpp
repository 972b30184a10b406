#include "game/interface/items/NoBindCharm.h"

#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/interface/items/InventoryManager.h"

bool NoBindCharm::PerformItemAction() {
    InventoryManager::EquipItem(InventoryManager::Item_NoBindCharm, true);
    if (GameController::playerControl) GameController::playerControl->EquipNoBindCharm(true);
    return true;
}

REGISTER_COMPONENT(NoBindCharm)
