#include "game/world/areas/VibrateScreenArea.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"

void VibrateScreenArea::Frame() {
    if (playerInArea) GameController::VibrateScreen(vibrateAmount);
}

REGISTER_COMPONENT(VibrateScreenArea, FIELDS(vibrateAmount))
