#pragma once

#include "game/enemies/behaviour/DirectionalAttackEnemy.h"

/// A golem of old stone with a blade for an arm. Its steps and blows shake the ground, and the save counts those that fell.
class SwordGolem : public DirectionalAttackEnemy {
    COMPONENT(SwordGolem, DirectionalAttackEnemy)
public:
    static inline const std::string SWORD_GOLEMS_KILLED_KEY = "SwordGolemsKilled";

    Ref<AudioClip> activateSoundEffect;
    Ref<AudioClip> stepSoundEffect;
    /// The number in the save that counts this golem. Blank: that of all sword golems.
    std::string overrideKilledKey;
    /// The golem is still to be counted.
    bool killOnce = true;
    bool doShakeScreenEffects = true;

    void TakeStep();

    void Kill() override;
    void OnNoticePlayer() override;
    bool AttackHit() override;

private:
    void CountKill();
};

/// On the golem's animated child: lets its clips act on the golem.
class SwordGolemAnimationTrigger : public DirectionalAttackEnemyAnimationTrigger {
    COMPONENT(SwordGolemAnimationTrigger, DirectionalAttackEnemyAnimationTrigger)
};
