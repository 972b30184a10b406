#pragma once

#include "game/enemies/behaviour/ComplexEnemy.h"

class EnemyAttackArea;

/// An enemy that walks towards its target along the four directions of the screen and strikes in one of them.
///
/// It waits with its blow until the player stands where one can land, unless he is so near that it strikes all around. Its
/// clips call back: AttackHit at the blow, AttackEnd when it is over, and FinishIntro, before which it doesn't walk.
class DirectionalAttackEnemy : public ComplexEnemy {
    COMPONENT(DirectionalAttackEnemy, ComplexEnemy)
public:
    /// The force with which the enemy walks.
    float moveSpeed = 1;
    /// Seconds for which the enemy keeps its way.
    float changeDirectionInterval = 1;
    float closeAttackRange = 2;
    /// Seconds for which a blow hurts.
    float attackHitboxDuration = 0.2f;
    float timeAfterIntroBeforeMoving = 0;
    bool stopMovementDuringAttack = true;
    Ref<EnemyAttackArea> upAttackArea;
    Ref<EnemyAttackArea> leftAttackArea;
    Ref<EnemyAttackArea> rightAttackArea;
    Ref<EnemyAttackArea> downAttackArea;
    Ref<EnemyAttackArea> closeAttackArea;
    bool canMove = false;
    Routine waitToMoveCoroutine;
    /// The next attack waits: the enemy strikes as soon as the player is in range.
    bool waitForAttack = false;
    /// Where the enemy walks, and where its blows go.
    Vector3 walkdirection;
    float lastChangeDirectionTime = 0;
    /// The blow hurts now.
    TimedState attacking;
    bool closeAttack = false;
    Ref<AudioClip> attackSoundEffect;
    bool playAttackSoundOnParent = true;

    Attack DetermineNextAttack() override;
    virtual bool PlayerInAttackRange();
    virtual void PerformMovement(Vector2 moveDirection);
    virtual float GetMoveSpeed() { return moveSpeed; }
    virtual Vector3 DetermineWalkDirection() { return DirectionToTarget(); }
    virtual void FinishIntro();
    virtual void FinishWaitToMoveAfterIntro() { canMove = true; }
    virtual void PerformAttack();
    virtual Vector3 GetAttackDirection() { return DirectionToTarget(); }
    virtual void PerformCloseAttack();
    virtual void FaceDirection(Vector2 aDirection);
    /// Lets the blow hurt. False while the last one still does.
    virtual bool AttackHit();
    virtual void AttackEnd();

    void Kill() override;
    void ChangePhysicalLayer(int aLayerIndex) override;
    void PhysicsStep() override;
    void Disabled() override;

protected:
    /// Left, right, up or down, whichever is nearest. On a diagonal it is up or down.
    static Vector3 CardinalDirection(const Vector3& from, const Vector3& to);
    /// The way to the target or, once that is gone, where the enemy looks already.
    Vector3 DirectionToTarget() const;
    void ArmAttack() { waitForAttack = true; }

private:
    void BeginAttack(const Vector3& direction, bool isClose);
    std::vector<Ref<EnemyAttackArea>> AttackAreas() const;
    Ref<EnemyAttackArea> AreaOfBlow() const;
};

/// On the animated child: lets its clips act on the enemy.
class DirectionalAttackEnemyAnimationTrigger : public ComplexEnemyAnimationTrigger {
    COMPONENT(DirectionalAttackEnemyAnimationTrigger, ComplexEnemyAnimationTrigger)
public:
    void StartFightMsuic();
};
