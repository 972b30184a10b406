#pragma once

#include "game/enemies/behaviour/DirectionalAttackEnemy.h"

/// Old stone with a blade for an arm. Its steps and blows shake the ground, and the save counts those that fell.
class SwordGolem : public DirectionalAttackEnemy {
    COMPONENT(SwordGolem, DirectionalAttackEnemy)
public:
    static inline const std::string SWORD_GOLEMS_KILLED_KEY = "SwordGolemsKilled";

    Ref<AudioClip> activateSoundEffect;
    Ref<AudioClip> stepSoundEffect;
    /// Counted by itself. Blank: with all the others.
    std::string overrideKilledKey;
    /// It is still to be counted.
    bool killOnce = true;
    bool doShakeScreenEffects = true;

    void TakeStep();

    void Kill() override;
    void OnNoticePlayer() override;
    bool AttackHit() override;

private:
    void CountKill();
};

/// On the animated child.
class SwordGolemAnimationTrigger : public DirectionalAttackEnemyAnimationTrigger {
    COMPONENT(SwordGolemAnimationTrigger, DirectionalAttackEnemyAnimationTrigger)
};
