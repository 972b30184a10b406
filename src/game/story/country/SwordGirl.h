#pragma once

#include "game/characters/npc/NPC.h"

class SwordGirlSword;

/// A girl in the crypt whose flying sword turns on the player as long as she notices him. It is the more suspicious of the two.
class SwordGirl : public NPC {
    COMPONENT(SwordGirl, NPC)
public:
    /// Found below her own object.
    Ref<SwordGirlSword> sword;

    std::string GetCharacterName() override { return "SwordGirl"; }
    void OnNoticePlayer() override;
    void OnLoosePlayer() override;
    void AuthoringDefaults() override;
    void FirstFrame() override;
};
