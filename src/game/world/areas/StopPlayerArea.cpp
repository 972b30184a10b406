#include "game/world/areas/StopPlayerArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"

void StopPlayerArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) GameController::EnablePlayerControl(false);
}

REGISTER_COMPONENT(StopPlayerArea)
