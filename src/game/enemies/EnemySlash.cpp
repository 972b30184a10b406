/*
 * Names a slash after the enemy above it, or as the base does without one.
 */
#include "game/enemies/EnemySlash.h"

#include "engine/data/Register.h"
#include "game/enemies/Enemy.h"

std::string EnemySlash::GetHazardName() const {
    const Ref<Enemy> enemy = object->GetAbove<Enemy>();
    return enemy ? enemy->enemyName : Base::GetHazardName();
}

REGISTER_COMPONENT(EnemySlash)
