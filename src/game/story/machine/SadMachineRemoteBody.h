#pragma once

#include "game/characters/npc/NPC.h"

/// Something else that the sad machine speaks through. It remembers what the machine does.
class SadMachineRemoteBody : public NPC {
    COMPONENT(SadMachineRemoteBody, NPC)
public:
    std::string GetCharacterName() override { return "SadMachine"; }
};
