#pragma once

#include "game/characters/npc/NPC.h"

/// He denies everything, and one day he has a shop to deny. Each stage of that is a scene of his.
class BackalleyDude : public NPC {
    COMPONENT(BackalleyDude, NPC)
public:
    static constexpr const char* talkedAboutWallKey = "HaveTalkedAboutIdWallPrank";

    std::string GetCharacterName() override { return "BackalleyDude"; }
    void InitializeVariables() override { SetCharacterInt(talkedAboutWallKey, 0); }
    void OnLoosePlayer() override;
};
