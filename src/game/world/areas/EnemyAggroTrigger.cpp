/*
 * Calls EnableChildren on the container when the player enters; further entries change nothing
 * while its children are still enabled.
 */
#include "game/world/areas/EnemyAggroTrigger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/world/areas/EnemyAggroContainer.h"

void EnemyAggroTrigger::TriggerEnter(Ref<Collider> other) {
    if (enemiesToAggro && other->Get<Player>()) enemiesToAggro->EnableChildren();
}

REGISTER_COMPONENT(EnemyAggroTrigger, FIELDS(enemiesToAggro))
