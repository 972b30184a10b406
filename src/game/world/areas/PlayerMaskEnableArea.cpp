/*
 * Gives the player the chosen mask setting when the effect begins and 0 when it ends.
 */
#include "game/world/areas/PlayerMaskEnableArea.h"

#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

void PlayerMaskEnableArea::Affect(bool isHere) {
    if (ScenePlayer::player) ScenePlayer::player->SetMaskInteraction(isHere ? interaction : 0);
}

REGISTER_COMPONENT(PlayerMaskEnableArea, FIELDS(interaction))
