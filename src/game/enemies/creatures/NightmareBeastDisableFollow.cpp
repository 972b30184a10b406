/*
 * Hands enableFollow to every beast it finds when the player enters; entering again changes
 * nothing, since a beast ignores a value it already has.
 */
#include "game/enemies/creatures/NightmareBeastDisableFollow.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/enemies/creatures/NightmareBeast.h"

void NightmareBeastDisableFollow::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    for (const Ref<NightmareBeast>& each : Object::FindAll<NightmareBeast>()) each->EnableFollowThroughWarps(enableFollow);
}

REGISTER_COMPONENT(NightmareBeastDisableFollow, FIELDS(enableFollow))
