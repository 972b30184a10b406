#pragma once

#include "game/characters/NPC.h"

class ExploreFriend : public NPC {
    COMPONENT(ExploreFriend, NPC)
public:
    static bool IsLostInWoods();
};
