/*
 * Sets the palette on the player's control when the effect begins and clears it when it ends.
 * Without a control it does nothing.
 */
#include "game/world/areas/PlayerSwapSpriteArea.h"

#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/world/looks/SwapSprites.h"

void PlayerSwapSpriteArea::Affect(bool isHere) {
    const Ref<PlayerControl> player = ScenePlayer::playerControl;
    if (!player) return;
    if (isHere) player->SetSpritePallette(sprites, index);
    else player->ClearSpritePallette();
}

REGISTER_COMPONENT(PlayerSwapSpriteArea, FIELDS(sprites, index))
