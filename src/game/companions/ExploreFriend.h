#pragma once

#include "game/characters/NPC.h"

class ExploreFriend : public NPC {
    COMPONENT(ExploreFriend, NPC)
public:
    static bool IsLostInWoods();

    std::string GetCharacterName() override { return "ExploreFriend"; }
};
