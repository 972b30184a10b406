#pragma once

#include "game/characters/npc/NPC.h"

/// The second child on the rail, who adds something to the insults of the first, InsultKid1_Rail. He agrees with him, more or less.
class InsultKid2_FollowLead : public NPC {
    COMPONENT(InsultKid2_FollowLead, NPC)
public:
    std::string GetCharacterName() override { return "InsultKid2"; }
    NextPoint GetNextPoint(const std::string&) override { return {}; }
    void FirstFrame() override;
};
