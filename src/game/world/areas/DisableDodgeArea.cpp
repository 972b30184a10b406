/*
 * Switches the dodge off when the effect begins and on when it ends, naming itself as the asker.
 */
#include "game/world/areas/DisableDodgeArea.h"

#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

void DisableDodgeArea::Affect(bool isHere) {
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->EnablePlayerDodge(!isHere, this);
}

REGISTER_COMPONENT(DisableDodgeArea)
