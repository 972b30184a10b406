/*
 * Hands its animation state and transition time to GameController when a collider with a Player
 * enters; other colliders change nothing.
 */
#include "game/world/CameraAnimArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"

void CameraAnimArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) GameController::SetCameraAnimState(animState, transitionTime);
}

REGISTER_COMPONENT(CameraAnimArea, FIELDS(animState, transitionTime))
