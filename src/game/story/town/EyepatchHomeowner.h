#pragma once

#include "game/characters/npc/NPC.h"

/// One of the townsfolk, who warns the player of his garden. He owns a house, a garden and one eye, and looks after two of them.
class EyepatchHomeowner : public NPC {
    COMPONENT(EyepatchHomeowner, NPC)
public:
    std::string GetCharacterName() override { return "EyepatchHomeowner"; }
    NextPoint GetNextPoint(const std::string& point) override;
    void OnLoosePlayer() override;
};
