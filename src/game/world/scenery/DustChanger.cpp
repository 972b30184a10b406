/*
 * Swaps the player's dust prefab on arrival and has the player reset it on leaving; without a
 * player it does nothing.
 */
#include "game/world/scenery/DustChanger.h"

#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

void DustChanger::Affect(bool isHere) {
    const Ref<PlayerControl> player = ScenePlayer::playerControl;
    if (!player) return;
    if (isHere) player->dustPrefab = dustPrefab;
    else player->ResetDust();
}

REGISTER_COMPONENT(DustChanger, FIELDS(dustPrefab))
