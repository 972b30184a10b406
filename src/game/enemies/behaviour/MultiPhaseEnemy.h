#pragma once

#include "game/enemies/behaviour/ComplexEnemy.h"

/// Base of bosses that fight in phases: the next one begins when their health gets low.
class MultiPhaseEnemy : public ComplexEnemy {
    COMPONENT(MultiPhaseEnemy, ComplexEnemy)
public:
    /// Health at which phases begin: at or below the first number phase 2 does, and so on. One hit ends one phase at most.
    std::vector<int> phaseHealthPoints;
    int phase = 1;

    int GetPhase() const { return phase; }

    void GoToNextPhase();

    bool TakeDamage(int damage) override;
    void OnNoticePlayer() override;
    virtual void OnPhaseChange() {}
    virtual void PlayPhaseChangeHaptics() {}
};
