#pragma once

#include "game/characters/npc/NPC.h"

/// The caravaner, wherever he is met: he remembers the player at work and on his day off.
class CaravanerBase : public NPC {
    COMPONENT(CaravanerBase, NPC)
public:
    static constexpr const char* priceIndexKey = "CaravanPriceIndex";
    static constexpr const char* familiarCharacterKey = "CaravanerFamiliar";
    static constexpr const char* metInCryptKey = "MetInCrypt";

    std::string GetCharacterName() override { return "Caravaner"; }
    void InitializeVariables() override { SetCharacterInt(priceIndexKey, 0); }
};
