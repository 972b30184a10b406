/*
 * Putting on the charm notes it in the save by name and, if the scene has a player, makes it work
 * at once.
 */
#include "game/interface/items/NoBlinkCharm.h"

#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"

bool NoBlinkCharm::PerformItemAction() {
    InventoryManager::EquipItem(InventoryManager::Item_NoBlinkCharm, true);
    if (ScenePlayer::player) ScenePlayer::player->EquipNoBlinkCharm(true);
    return true;
}

REGISTER_COMPONENT(NoBlinkCharm)
