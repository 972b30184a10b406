#pragma once

#include "game/characters/npc/NPC.h"

/// The alley man, who is met in the town's back alley. He denies everything, and one day he has a shop to deny. Each stage of that shop is a scene of his.
class BackalleyDude : public NPC {
    COMPONENT(BackalleyDude, NPC)
public:
    static constexpr const char* talkedAboutWallKey = "HaveTalkedAboutIdWallPrank";

    std::string GetCharacterName() override { return "BackalleyDude"; }
    void InitializeVariables() override { SetCharacterInt(talkedAboutWallKey, 0); }
    void OnLoosePlayer() override;
};
