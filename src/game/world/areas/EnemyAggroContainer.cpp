/*
 * Lets a Container switch the aggro flag of its children instead of the objects themselves.
 */
#include "game/world/areas/EnemyAggroContainer.h"

#include "engine/data/Register.h"
#include "game/enemies/behaviour/Enemy.h"

void EnemyAggroContainer::Enable(Ref<Object> child, bool enable) {
    if (const Ref<Enemy> enemy = child->Get<Enemy>()) enemy->aggro = enable;
}

bool EnemyAggroContainer::IsEnabled(Ref<Object> child) {
    const Ref<Enemy> enemy = child->Get<Enemy>();
    // Whoever is no enemy counts as enabled, so the container doesn't note him as already off.
    return !enemy || enemy->aggro;
}

REGISTER_COMPONENT(EnemyAggroContainer)
