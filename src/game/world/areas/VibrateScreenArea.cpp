/*
 * Asks SceneCamera for the tremble anew in each frame while playerInArea is set.
 */
#include "game/world/areas/VibrateScreenArea.h"

#include "engine/data/Register.h"
#include "game/core/scene/SceneCamera.h"

void VibrateScreenArea::Frame() {
    if (playerInArea) SceneCamera::VibrateScreen(vibrateAmount);
}

REGISTER_COMPONENT(VibrateScreenArea, FIELDS(vibrateAmount))
