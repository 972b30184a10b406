#include "game/world/PlayerMaskEnableArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"

void PlayerMaskEnableArea::SetMask(int anInteraction) const {
    if (playerHere && GameController::player) GameController::player->SetMaskInteraction(anInteraction);
}

void PlayerMaskEnableArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    playerHere = true;
    SetMask(interaction);
}

void PlayerMaskEnableArea::TriggerLeave(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    SetMask(0);
    playerHere = false;
}

void PlayerMaskEnableArea::Enabled() { SetMask(interaction); }
void PlayerMaskEnableArea::Disabled() { SetMask(0); }

REGISTER_COMPONENT(PlayerMaskEnableArea, FIELDS(interaction))
