/*
 * Asks for the vibration anew in each frame while the player is inside.
 */
#include "game/world/VibrateScreenArea.h"

#include "engine/data/Register.h"
#include "game/core/GameController.h"

void VibrateScreenArea::Frame() {
    if (playerInArea) GameController::VibrateScreen(vibrateAmount);
}

REGISTER_COMPONENT(VibrateScreenArea, FIELDS(vibrateAmount))
