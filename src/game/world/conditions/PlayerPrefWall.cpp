/*
 * Passes the flag's state on to the Collider found on its object; the object itself is not
 * switched.
 */
#include "game/world/conditions/PlayerPrefWall.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"

void PlayerPrefWall::Enable(bool isEnabled) { GetCollider()->SetEnabled(isEnabled); }

Ref<Collider> PlayerPrefWall::GetCollider() {
    if (!col) col = Get<Collider>();
    return col;
}

REGISTER_COMPONENT(PlayerPrefWall)
