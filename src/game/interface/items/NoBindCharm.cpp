/*
 * Putting on the charm notes it in the save by name and, if the scene has a player control, makes
 * it work at once.
 */
#include "game/interface/items/NoBindCharm.h"

#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"

bool NoBindCharm::PerformItemAction() {
    InventoryManager::EquipItem(InventoryManager::Item_NoBindCharm, true);
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->EquipNoBindCharm(true);
    return true;
}

REGISTER_COMPONENT(NoBindCharm)
