/*
 * Reacts to colliders tagged Player alone, and resets the enemies' position as well as their
 * target, so that none resumes the chase.
 */
#include "game/story/country/BigSwordClearingDisableEnemies.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/enemies/behaviour/Enemy.h"

void BigSwordClearingDisableEnemies::TriggerEnter(Ref<Collider> other) {
    if (!other->object->HasTag("Player")) return;
    for (const Ref<Enemy>& each : Object::FindAll<Enemy>()) {
        each->ResetPosition();
        each->LooseTarget();
    }
}

REGISTER_COMPONENT(BigSwordClearingDisableEnemies)
