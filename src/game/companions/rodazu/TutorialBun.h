#pragma once

#include "game/characters/npc/NPC.h"

/// Rodazu.
class TutorialBun : public NPC {
    COMPONENT(TutorialBun, NPC)
public:
    std::string GetCharacterName() override { return "TutorialBun"; }
};
