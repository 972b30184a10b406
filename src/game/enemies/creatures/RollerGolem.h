#pragma once

#include "game/enemies/creatures/SwordGolem.h"

class ParticleSystem;
class Projectile;

/// The boss of the relic cliffs, a golem on a wheel: it brakes into its blows and is thrust out of them, rolls over what
/// can break, and sends missiles.
///
/// Beside the usual, the child "Sprite" has "Thrusters" with an animator, "RollerSparks" and "SwordSparks".
class RollerGolem : public SwordGolem {
    COMPONENT(RollerGolem, SwordGolem)
public:
    float attackRange = 6;
    bool braking = false;
    /// The part of its speed that the golem loses in a second while it brakes.
    float brakeAmount = 1;
    float boostSpeed = 3;
    /// Seconds.
    float boostTime = 0.5f;
    TimedState boosting;
    /// From this speed on nothing stops the golem.
    float disableColliderThreshold = 10;
    Ref<Collider> myCol;
    Ref<Animator> thrusterAnim;
    Ref<ParticleSystem> rollerSparks;
    Ref<ParticleSystem> swordSparks;

    /// Seconds.
    float timeBetweenMissiles = 10;
    float timeOfLastMissile = 0;
    Ref<Projectile> missilePrefab;
    int numberOfMissiles = 4;
    Ref<Object> missileEffectPrefab;
    /// Where missiles start, as seen from the golem.
    Vector3 missileSpawnPoint{0, 2.1f, 0};
    float randomMissileSpawnRadius = 1;
    /// Gone when the golem falls: its missiles, and what else the scene gives.
    std::vector<Ref<Object>> despawnOnDefeat;

    Ref<AudioClip> missileFireSound;
    Ref<AudioClip> thrusterSound;
    Ref<AudioClip> brakingSound;

    void DisableSwordSparks();
    void FireMissiles();

    void Kill() override;
    void OnNoticePlayer() override;
    Attack DetermineNextAttack() override;
    bool PlayerInAttackRange() override;
    /// Towards the target, and round whatever holds the golem up on the way.
    Vector3 DetermineWalkDirection() override;
    float GetMoveSpeed() override { return boosting ? boostSpeed : moveSpeed; }
    void PerformAttack() override;
    Vector3 GetAttackDirection() override;
    bool AttackHit() override;
    void AttackEnd() override;

    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;
    void ContactStay(Ref<Collider> other) override;

private:
    void BeginMissileAttack();
    void FireMissile();
    void ShowDrive(bool thrusts, float rollingSpeed);
    /// Whether things stop the golem. Otherwise it passes through them.
    void SetSolid(bool solid);
};

/// On the golem's animated child: lets its clips act on the golem.
class RollerGolemAnimationTrigger : public SwordGolemAnimationTrigger {
    COMPONENT(RollerGolemAnimationTrigger, SwordGolemAnimationTrigger)
};
