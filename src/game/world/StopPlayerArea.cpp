/*
 * Takes control from the player when he enters. Nothing in TriggerEnter gives it back.
 */
#include "game/world/StopPlayerArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"

void StopPlayerArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) GameController::EnablePlayerControl(false);
}

REGISTER_COMPONENT(StopPlayerArea)
