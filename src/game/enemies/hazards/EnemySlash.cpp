/*
 * Looks for an enemy above the swing at each call and gives its name, or the base's answer without
 * one.
 */
#include "game/enemies/hazards/EnemySlash.h"

#include "engine/data/Register.h"
#include "game/enemies/behaviour/Enemy.h"

std::string EnemySlash::GetHazardName() const {
    const Ref<Enemy> enemy = object->GetAbove<Enemy>();
    return enemy ? enemy->enemyName : Base::GetHazardName();
}

REGISTER_COMPONENT(EnemySlash)
