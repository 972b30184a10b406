#pragma once

#include "game/characters/npc/Companion.h"

/// Rodazu.
class TutorialBun : public Companion {
    COMPONENT(TutorialBun, Companion)
public:
    std::string GetCharacterName() override { return "TutorialBun"; }
};
