#pragma once

#include "game/characters/npc/NPC.h"

class SwordGirlSword;

/// Her sword is the more suspicious of the two.
class SwordGirl : public NPC {
    COMPONENT(SwordGirl, NPC)
public:
    /// Below her.
    Ref<SwordGirlSword> sword;

    std::string GetCharacterName() override { return "SwordGirl"; }
    void OnNoticePlayer() override;
    void OnLoosePlayer() override;
    void AuthoringDefaults() override;
    void FirstFrame() override;
};
