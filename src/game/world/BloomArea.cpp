#include "game/world/BloomArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"

void BloomArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    playerHere = true;
    GameController::RegisterBloomArea(this);
}

void BloomArea::TriggerLeave(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    playerHere = false;
    GameController::UnregisterBloomArea(this);
}

void BloomArea::Enabled() {
    if (playerHere) GameController::RegisterBloomArea(this);
}

void BloomArea::Disabled() {
    if (playerHere) GameController::UnregisterBloomArea(this);
}

REGISTER_COMPONENT(BloomArea, FIELDS(bloomFactor, bloomSpeed, priority))
