/*
 * Swaps the player's dust prefab on entering and resets it on leaving. Whatever carries the Player
 * tag must also have a PlayerControl, which is used unchecked.
 */
#include "game/world/DustChanger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/PlayerControl.h"

void DustChanger::TriggerEnter(Ref<Collider> other) {
    if (other->object->HasTag("Player")) other->Get<PlayerControl>()->dustPrefab = dustPrefab;
}

void DustChanger::TriggerLeave(Ref<Collider> other) {
    if (other->object->HasTag("Player")) other->Get<PlayerControl>()->ResetDust();
}

REGISTER_COMPONENT(DustChanger, FIELDS(dustPrefab))
