/*
 * Gives Id's attacks what they share: answers passed on from Id, a weighted draw from a pool, and
 * the making of projectiles in his name. Attacks usually draw a prefab with GetPossibleSpawn and
 * hand it to Spawn. SetIdBoss must have run first.
 */
#include "game/bosses/id/IdBossAttack.h"

#include "engine/core/Instantiate.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "game/bosses/id/IdBoss.h"
#include "game/core/tools/RandomTools.h"
#include "game/enemies/hazards/Projectile.h"

Ref<Animator> IdBossAttack::GetAnimator() const { return idBoss->GetAnimator(); }
Vector3 IdBossAttack::GetTargetDirection() const { return idBoss->GetTargetDirection(); }
Vector3 IdBossAttack::GetTargetPosition() const { return idBoss->GetTargetPosition(); }
const std::string& IdBossAttack::GetEnemyName() const { return idBoss->GetEnemyName(); }
Vector3 IdBossAttack::GetProjectileSpawnPosition() const { return idBoss->GetProjectileSpawnPosition(); }

Ref<Projectile> IdBossAttack::GetPossibleSpawn(const std::vector<PossibleSpawn>& aSpawnPool) {
    if (aSpawnPool.empty()) {
        Log::Error("ERROR: No spawn in spawn pool for id boss!");
        return nullptr;
    }
    float sum = 0;
    for (const PossibleSpawn& each : aSpawnPool) sum += each.weight;
    // Weights 1 and 3 give a sum of 4. A draw of 2.5 passes the first entry, leaves 1.5 and takes
    // the second, which so wins three times in four.
    float draw = RandomTools::RandomFloat(0, sum);
    for (const PossibleSpawn& each : aSpawnPool) {
        if (each.weight >= draw) return each.spawnObject;
        draw -= each.weight;
    }
    // Reached if rounding leaves the draw just above the last weight.
    return aSpawnPool.front().spawnObject;
}

Ref<Projectile> IdBossAttack::Spawn(const Ref<Projectile>& prefab, const Vector3& place) {
    // An unset prefab gives an unset result, which callers have to test.
    if (!prefab) return nullptr;
    const Ref<Projectile> spawned = Instantiate(prefab, place);
    idBoss->MoveToMySpriteLayer(spawned);
    idBoss->AddDespawnOnDefeat(spawned->object);
    spawned->SetSourceName(GetEnemyName());
    spawned->SetSource(idBoss->object);
    return spawned;
}

REGISTER_RECORD(IdBossAttack::PossibleSpawn, FIELDS(spawnObject, weight))
REGISTER_COMPONENT(IdBossAttack, FIELDS(staminaExpense))
