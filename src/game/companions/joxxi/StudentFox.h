#pragma once

#include "game/characters/npc/Companion.h"

/// Joxxi, who keeps behind the others.
class StudentFox : public Companion {
    COMPONENT(StudentFox, Companion)
public:
    bool isPanicking = false;
    TimedState isWorrying;

    void SetWorryMode(float duration) override;
    void RidePlayer(bool enable) override;

    std::string GetCharacterName() override { return "StudentFox"; }
    int GetFollowPriority() override { return 999; }
    void ProcessDialogEffects(const std::string& aDialogKeyIndex) override;
};
