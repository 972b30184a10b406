#pragma once

#include "game/enemies/behaviour/ComplexEnemy.h"

/// Fights differently as its health gets low.
class MultiPhaseEnemy : public ComplexEnemy {
    COMPONENT(MultiPhaseEnemy, ComplexEnemy)
public:
    /// At or below the first of them phase 2 begins, and so on. One hit ends one phase at most.
    std::vector<int> phaseHealthPoints;
    int phase = 1;

    int GetPhase() const { return phase; }

    void GoToNextPhase();

    bool TakeDamage(int damage) override;
    void OnNoticePlayer() override;
    virtual void OnPhaseChange() {}
    virtual void PlayPhaseChangeHaptics() {}
};
