/*
 * Passes the area's animation state and transition time to SceneCamera when a collider with a
 * Player enters; others are ignored.
 */
#include "game/core/camera/CameraAnimArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"

void CameraAnimArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) SceneCamera::SetCameraAnimState(animState, transitionTime);
}

REGISTER_COMPONENT(CameraAnimArea, FIELDS(animState, transitionTime))
