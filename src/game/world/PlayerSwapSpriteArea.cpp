#include "game/world/PlayerSwapSpriteArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/GameController.h"
#include "game/core/PlayerControl.h"
#include "game/world/SwapSprites.h"

void PlayerSwapSpriteArea::Swap(bool enable) const {
    if (!playerHere || !GameController::playerControl) return;
    if (enable) GameController::playerControl->SetSpritePallette(sprites, index);
    else GameController::playerControl->ClearSpritePallette();
}

void PlayerSwapSpriteArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<PlayerControl>()) return;
    playerHere = true;
    Swap(true);
}

void PlayerSwapSpriteArea::TriggerLeave(Ref<Collider> other) {
    if (!other->Get<PlayerControl>()) return;
    Swap(false);
    playerHere = false;
}

void PlayerSwapSpriteArea::Enabled() { Swap(true); }
void PlayerSwapSpriteArea::Disabled() { Swap(false); }

REGISTER_COMPONENT(PlayerSwapSpriteArea, FIELDS(sprites, index))
