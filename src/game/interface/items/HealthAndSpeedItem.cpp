/*
 * One use heals through the player and then starts the boost through the player control; both must
 * be there, since neither is tested.
 */
#include "game/interface/items/HealthAndSpeedItem.h"

#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

bool HealthAndSpeedItem::PerformItemAction() {
    ScenePlayer::player->GainHealth(healthGain);
    ScenePlayer::playerControl->BoostSpeed(speedDurationSeconds);
    return true;
}

REGISTER_COMPONENT(HealthAndSpeedItem, FIELDS(healthGain, speedDurationSeconds))
