/*
 * Eating passes healthGain to the scene's player and reports success, whatever his health was.
 */
#include "game/interface/items/HealthUpItem.h"

#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

bool HealthUpItem::PerformItemAction() {
    ScenePlayer::player->GainHealth(healthGain);
    return true;
}

REGISTER_COMPONENT(HealthUpItem, FIELDS(healthGain))
