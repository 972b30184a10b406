#include "game/core/scene/ScenePlayer.h"

#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"

// From his death to the next scene there is nobody to control.
void ScenePlayer::EnablePlayerControl(bool enable, Component* who) {
    if (playerControl) playerControl->EnablePlayerControl(enable, who);
}
bool ScenePlayer::PlayerControlEnabled() { return playerControl && playerControl->PlayerControlEnabled(); }
