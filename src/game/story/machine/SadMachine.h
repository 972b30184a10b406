#pragma once

#include "game/characters/npc/NPC.h"

/// The machine that the player carries. It speaks when he holds it in his hands.
class SadMachine : public NPC {
    COMPONENT(SadMachine, NPC)
public:
    std::string GetCharacterName() override { return "SadMachine"; }
    bool ShouldFollowThroughWarp() override { return false; }
    void ProcessDialogEffects(const std::string& aDialogKeyIndex) override;
};
