/*
 * Using the charm sets a flag on the scene's player control, which must exist by then.
 */
#include "game/interface/items/DeflectProjectilesItem.h"

#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

bool DeflectProjectilesItem::PerformItemAction() {
    ScenePlayer::playerControl->SetCanDeflectProjectiles(true);
    return true;
}

REGISTER_COMPONENT(DeflectProjectilesItem)
