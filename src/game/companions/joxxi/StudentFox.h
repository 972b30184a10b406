#pragma once

#include "game/characters/npc/NPC.h"

/// Joxxi, who keeps behind the others.
class StudentFox : public NPC {
    COMPONENT(StudentFox, NPC)
public:
    bool isPanicking = false;
    TimedState isWorrying;

    void SetWorryMode(float duration);

    std::string GetCharacterName() override { return "StudentFox"; }
    int GetFollowPriority() override { return 999; }
    void SetPartner(bool enable) override;
    void ProcessDialogEffects(const std::string& aDialogKeyIndex) override;
};
