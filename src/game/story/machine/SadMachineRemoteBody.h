#pragma once

#include "game/characters/npc/NPC.h"

/// The small machine in Alice's memory, through which the sad machine speaks. To the save both are the same character.
class SadMachineRemoteBody : public NPC {
    COMPONENT(SadMachineRemoteBody, NPC)
public:
    std::string GetCharacterName() override { return "SadMachine"; }
};
