#pragma once

#include "game/enemies/behaviour/OneAttackEnemy.h"

/// An enemy that leaps at its target and hurts by touch while it does, like a slime or a beetle.
class JumpingEnemy : public OneAttackEnemy {
    COMPONENT(JumpingEnemy, OneAttackEnemy)
public:
    /// The force of the leap.
    float jumpSpeed = 15;
    float attackDuration = 1;
    Ref<AudioClip> attackSoundEffect;
    TimedState isAttacking;

    void AttackOver() { isAttacking.End(); }
    void SetSpriteFlip(bool flip);

    bool IsDealDamageOnTouch() override { return Base::IsDealDamageOnTouch() || isAttacking; }
    /// Turns the enemy to where it will leap.
    void BeginAttack() override;
    void DoAttack() override;
    void AuthoringDefaults() override;
};

/// On the animated child: lets the attack's clip start the leap.
class JumpingEnemyAnimationTrigger : public OneAttackEnemyAnimationTrigger {
    COMPONENT(JumpingEnemyAnimationTrigger, OneAttackEnemyAnimationTrigger)
};
