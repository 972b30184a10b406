#pragma once

#include "game/enemies/behaviour/RunAroundEnemy.h"

class EnemyAttackArea;

/// A helper of the mask boss: it leaps at the player and brings down a hammer, which breaks.
///
/// Nothing hurts it in the air, and for a moment after the blow nothing moves it.
class MaskHammer : public RunAroundEnemy {
    COMPONENT(MaskHammer, RunAroundEnemy)
public:
    /// The force of the leap.
    float jumpSpeed = 350;
    Ref<AudioClip> attackSoundEffect;
    Ref<AudioClip> attackHitSoundEffect;
    /// What is left of the hammer.
    Ref<Object> usedHammerPrefab;
    Vector3 usedHammerOffsetLeft{-0.664f, -0.686f};
    Vector3 usedHammerOffsetRight{0.664f, -0.686f};
    float postHammerSlamDuration = 0.2f;
    /// The body's mass before the slam.
    float defaultMass = 1;
    /// Where the hammer hits: the first such area below this object.
    Ref<EnemyAttackArea> slamObject;
    /// How many more of the broken hammers hold a coin.
    int hammersWithCoin = 2;

    void HammerSlam();
    void AttackOver() { isAttacking.End(); }

    void DoAttack() override;
    void FirstFrame() override;
    void AuthoringDefaults() override;

private:
    void DropHammer();
    void Recover();
    bool isHeavy = false;
};

/// On the animated child of a mask with a hammer: lets the clip bring down the hammer.
class MaskHammerAnimTrigger : public OneAttackEnemyAnimationTrigger {
    COMPONENT(MaskHammerAnimTrigger, OneAttackEnemyAnimationTrigger)
public:
    Ref<MaskHammer> enemy;

    void TriggerSlam();
    void FirstFrame() override;
};
