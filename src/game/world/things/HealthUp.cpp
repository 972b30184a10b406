#include "game/world/things/HealthUp.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"

void HealthUp::Collect() {
    if (GameController::player) GameController::player->GainHealth(value);
    if (gainEffect) Instantiate(gainEffect, Position());
    object->Destroy();
}

REGISTER_COMPONENT(HealthUp, FIELDS(value, gainEffect))
