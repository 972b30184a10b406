/*
 * Gives its value to the current player as health, if there is one, spawns the optional effect and
 * destroys its object.
 */
#include "game/world/things/HealthUp.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

void HealthUp::Collect() {
    if (ScenePlayer::player) ScenePlayer::player->GainHealth(value);
    if (gainEffect) Instantiate(gainEffect, Position());
    object->Destroy();
}

REGISTER_COMPONENT(HealthUp, FIELDS(value, gainEffect))
