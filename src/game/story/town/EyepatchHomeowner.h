#pragma once

#include "game/characters/npc/NPC.h"

/// The homeowner with the eyepatch in town, who warns the player of his garden.
class EyepatchHomeowner : public NPC {
    COMPONENT(EyepatchHomeowner, NPC)
public:
    std::string GetCharacterName() override { return "EyepatchHomeowner"; }
    NextPoint GetNextPoint(const std::string& point) override;
    void OnLoosePlayer() override;
};
