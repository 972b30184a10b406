#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Record.h"

class Animator;
class IdBoss;
class Projectile;

/// Base of Id's attacks. Each stands on a child of his, and he chooses which comes next.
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
    /// The attack with the highest value above 0 goes first. Among those at 0 chance decides.
    virtual int GetPriority() { return 0; }
    /// Whether Id sinks to the ground for this attack.
    virtual bool DisableHover() { return false; }
    virtual void OnAttackStart() = 0;
    /// Id's animation calls it at the moment of the blow.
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
    /// Makes a hand or a thrown thing in Id's name. It vanishes when he is beaten.
    Ref<Projectile> Spawn(const Ref<Projectile>& prefab, const Vector3& place);
};
