#pragma once

#include "game/characters/npc/NPC.h"

/// The regular customer of the ramen shop, whom the player can talk to.
class RamenRegular : public NPC {
    COMPONENT(RamenRegular, NPC)
public:
    std::string GetCharacterName() override { return "RamenRegular"; }
};
