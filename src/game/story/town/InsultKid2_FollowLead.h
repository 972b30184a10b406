#pragma once

#include "game/characters/npc/NPC.h"

/// The second child on the rail. InsultKid1_Rail lets it add something to each insult.
class InsultKid2_FollowLead : public NPC {
    COMPONENT(InsultKid2_FollowLead, NPC)
public:
    std::string GetCharacterName() override { return "InsultKid2"; }
    NextPoint GetNextPoint(const std::string&) override { return {}; }
    void FirstFrame() override;
};
