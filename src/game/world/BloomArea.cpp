/*
 * Passes the area to GameController when Affect is told true, and takes it back on false.
 */
#include "game/world/BloomArea.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"

void BloomArea::Affect(bool isHere) {
    if (isHere) GameController::RegisterBloomArea(this);
    else GameController::UnregisterBloomArea(this);
}

REGISTER_COMPONENT(BloomArea, FIELDS(bloomFactor, bloomSpeed, priority))
