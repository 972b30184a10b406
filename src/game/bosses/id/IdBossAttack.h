#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Record.h"

class Animator;
class IdBoss;
class Projectile;

/// One of Id's attacks. It stands below him, and he chooses.
class IdBossAttack : public Component {
    COMPONENT(IdBossAttack, Component)
public:
    /// One entry of a pool to draw from; the heavier, the more often it comes.
    struct PossibleSpawn {
        RECORD(PossibleSpawn)
        Ref<Projectile> spawnObject;
        float weight = 1;
    };

    Ref<IdBoss> idBoss;
    int staminaExpense = 1;

    virtual bool CanDoAttack() { return true; }
    /// The highest above 0 goes first. Among those at 0 chance decides.
    virtual int GetPriority() { return 0; }
    /// Whether he sinks to the ground for it.
    virtual bool DisableHover() { return false; }
    virtual void OnAttackStart() = 0;
    /// The moment of the blow, from his animation.
    virtual void OnAttackTrigger(int aTriggerIndex) = 0;
    virtual void CancelAttack() = 0;
    virtual int GetStaminaExpense() { return staminaExpense; }

    void SetIdBoss(Ref<IdBoss> anIdBoss) { idBoss = anIdBoss; }
    Ref<Animator> GetAnimator() const;
    Vector3 GetTargetDirection() const;
    Vector3 GetTargetPosition() const;
    const std::string& GetEnemyName() const;
    Vector3 GetProjectileSpawnPosition() const;

    /// Unset, with an error in the log, for an empty pool.
    static Ref<Projectile> GetPossibleSpawn(const std::vector<PossibleSpawn>& aSpawnPool);

protected:
    /// Puts one into the world in his name. He takes it along when he is beaten.
    Ref<Projectile> Spawn(const Ref<Projectile>& prefab, const Vector3& place);
};
