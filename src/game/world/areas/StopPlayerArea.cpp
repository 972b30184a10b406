/*
 * Switches control off through ScenePlayer when a Player enters; leaving the area has no effect on
 * it.
 */
#include "game/world/areas/StopPlayerArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

void StopPlayerArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) ScenePlayer::EnablePlayerControl(false);
}

REGISTER_COMPONENT(StopPlayerArea)
