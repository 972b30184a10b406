/*
 * Turns a struck enemy on the companion who attacked, by chance.
 */
#include "game/companions/party/FriendlyAttack.h"

#include "engine/data/Register.h"
#include "game/core/tools/RandomTools.h"
#include "game/enemies/behaviour/Enemy.h"

void FriendlyAttack::ChanceToTakeAggro(Ref<Enemy> aEnemy) {
    if (!aEnemy || !source || oneInXToAggro <= 0) return;
    // With 4, a number from 0 to 4 is at most 1 in a quarter of the cases; with 1 or less, it
    // always is.
    if (RandomTools::RandomFloat(0, oneInXToAggro) <= 1) aEnemy->SetAggro(source);
}

REGISTER_COMPONENT(FriendlyAttack, FIELDS(damage, oneInXToAggro))
