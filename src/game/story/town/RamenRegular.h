#pragma once

#include "game/characters/npc/NPC.h"

/// She was there before the counter.
class RamenRegular : public NPC {
    COMPONENT(RamenRegular, NPC)
public:
    std::string GetCharacterName() override { return "RamenRegular"; }
};
