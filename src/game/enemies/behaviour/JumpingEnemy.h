#pragma once

#include "game/enemies/behaviour/OneAttackEnemy.h"

/// Leaps at its target, and hurts by touch while it does.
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
    /// It looks where it will leap before it does.
    void BeginAttack() override;
    void DoAttack() override;
    void AuthoringDefaults() override;
};

/// On the animated child.
class JumpingEnemyAnimationTrigger : public OneAttackEnemyAnimationTrigger {
    COMPONENT(JumpingEnemyAnimationTrigger, OneAttackEnemyAnimationTrigger)
};
