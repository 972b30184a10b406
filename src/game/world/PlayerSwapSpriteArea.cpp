/*
 * Puts the palette chosen by index on the player when he is here, and clears it when he isn't.
 * Without a playerControl it does nothing.
 */
#include "game/world/PlayerSwapSpriteArea.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"
#include "game/core/PlayerControl.h"
#include "game/world/SwapSprites.h"

void PlayerSwapSpriteArea::Affect(bool isHere) {
    const Ref<PlayerControl> player = GameController::playerControl;
    if (!player) return;
    if (isHere) player->SetSpritePallette(sprites, index);
    else player->ClearSpritePallette();
}

REGISTER_COMPONENT(PlayerSwapSpriteArea, FIELDS(sprites, index))
