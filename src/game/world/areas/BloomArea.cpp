#include "game/world/areas/BloomArea.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"

void BloomArea::Affect(bool isHere) {
    if (isHere) GameController::RegisterBloomArea(this);
    else GameController::UnregisterBloomArea(this);
}

REGISTER_COMPONENT(BloomArea, FIELDS(bloomFactor, bloomSpeed, priority))
