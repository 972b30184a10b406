#pragma once

#include "game/characters/npc/NPC.h"

/// Someone or something with a name, for lines to be spoken by and for others to look at. He neither talks to the player
/// nor notices him.
class NPCLookTarget : public NPC {
    COMPONENT(NPCLookTarget, NPC)
public:
    std::string subjectName;
    Ref<Animator> subjectAnimator;

    std::string GetCharacterName() override { return subjectName; }
    void InitializeVariables() override {}
    Ref<Animator> GetNpcAnimator() override { return subjectAnimator; }
    void AuthoringDefaults() override;
};
