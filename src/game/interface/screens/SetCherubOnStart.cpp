/*
 * Passes an id to the pause menu, either as the scene starts or when the player enters an area.
 * PauseController does the lookup, so an id it doesn't know leaves the pictures as they are.
 */
#include "game/interface/screens/SetCherubOnStart.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/interface/screens/PauseController.h"

void SetCherubOnStart::FirstFrame() {
    PauseController::SetCherub(id);
    // Once more, over what others set as the scene begins.
    After(1, [this] { PauseController::SetCherub(id); });
}

void SetCherubArea::TriggerEnter(Ref<Collider> other) {
    // Other colliders enter the area too; only one with a Player beside it counts.
    if (other->Get<Player>()) PauseController::SetCherub(id);
}

REGISTER_COMPONENT(SetCherubOnStart, FIELDS(id))
REGISTER_COMPONENT(SetCherubArea, FIELDS(id))
