/*
 * Destroys its own object as soon as the player's collider enters, and ignores other colliders.
 */
#include "game/enemies/creatures/NightmareBeastInintialCuscene.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"

void NightmareBeastInintialCuscene::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) object->Destroy();
}

REGISTER_COMPONENT(NightmareBeastInintialCuscene)
