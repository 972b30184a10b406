#pragma once

#include "game/enemies/behaviour/MultiPhaseEnemy.h"

class SadMachineBossAttack;

/// The sad machine fights without a body of its own: crushers, turrets and a laser come from beyond the screen, do their work
/// and leave again.
///
/// Each phase is an object whose children are attacks, taken in turn. With fewer than two of them left the next phase begins.
/// The last one ends with the laser, which leads the player out; nothing else ends this fight.
class SadMachineBoss : public MultiPhaseEnemy {
    COMPONENT(SadMachineBoss, MultiPhaseEnemy)
public:
    std::vector<Ref<Object>> phases;
    /// For each phase its attacks, in the order of the children.
    std::vector<std::vector<Ref<SadMachineBossAttack>>> attacks;
    int currentAttackIndex = 0;
    Ref<Animator> backPanoramaAnimator;
    std::vector<Ref<Object>> disableOnFightStart;
    std::vector<Ref<Object>> enableOnFightStart;
    /// The background, which gets the trigger "flash" when the fight begins.
    Ref<Animator> bgAnimator;

    bool ShouldChangePhase();
    const std::vector<Ref<SadMachineBossAttack>>& GetCurrentAttacks() const { return attacks[static_cast<size_t>(phase - 1)]; }
    /// For its animation.
    void SetPanoramaFlash(bool isActive);

    void EnableFight() override;
    Attack DetermineNextAttack() override;
    void FirstFrame() override;

private:
    void SetUpAttacks();
    void EnableAttackObjects(bool anEnable);
};
