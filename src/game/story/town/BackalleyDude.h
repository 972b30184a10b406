#pragma once

#include "game/characters/npc/NPC.h"

/// The alley man in the town's back alley, who denies whatever he does. Each stage of his weapon shop is a scene of his.
class BackalleyDude : public NPC {
    COMPONENT(BackalleyDude, NPC)
public:
    static constexpr const char* talkedAboutWallKey = "HaveTalkedAboutIdWallPrank";

    std::string GetCharacterName() override { return "BackalleyDude"; }
    void InitializeVariables() override { SetCharacterInt(talkedAboutWallKey, 0); }
    void OnLoosePlayer() override;
};
