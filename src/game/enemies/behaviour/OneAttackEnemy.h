#pragma once

#include "game/enemies/behaviour/Enemy.h"

/// An enemy with a single attack, over and over while it has a target.
///
/// The animator gets the trigger "attack"; its clip calls back at the moment of the blow (OneAttackEnemyAnimationTrigger).
class OneAttackEnemy : public Enemy {
    COMPONENT(OneAttackEnemy, Enemy)
public:
    /// Seconds from the start of one attack to that of the next.
    float attackCooldownInterval = 4;
    bool attackCooling = false;
    /// Otherwise the first attack comes one interval after the notice.
    bool attackImmediately = true;
    TimedState waitForNextAttack;
    /// Whoever derives from this ends the cooldown himself.
    bool manualAttackCooldown = false;
    Event<> attackEvent;

    void OnAttack(const Listener<>& onAttack) { attackEvent.Add(onAttack); }
    void StartAttackCooling();

    void OnNoticePlayer() override;
    virtual bool CanAttack() { return !attackCooling; }
    virtual void BeginAttack() {}
    /// Strikes: the attack's clip calls it at the moment of the blow.
    virtual void DoAttack();
    virtual void SetAttackCooling(bool aAttackCooling) { attackCooling = aAttackCooling; }

    void Frame() override;
    void Disabled() override;

protected:
    /// Where the target is, or was when the enemy lost it.
    Vector3 TargetPosition() const { return target ? target->Position() : lostTargetLastPosition; }
    Vector3 WayToAim() const { return TargetPosition() - Position(); }

private:
    void RestartAttackCooling();
};

/// On the animated child: lets the attack's clip strike.
class OneAttackEnemyAnimationTrigger : public Component {
    COMPONENT(OneAttackEnemyAnimationTrigger, Component)
public:
    Ref<OneAttackEnemy> parentCode;

    void TriggerAttack();
    void FirstFrame() override;
};
