#pragma once

#include "game/characters/npc/NPC.h"

/// The shady doctor in town. He sells only to a player who has agreed to be treated, and asks again whatever the answer was.
class ShadyDoctor : public NPC {
    COMPONENT(ShadyDoctor, NPC)
public:
    /// What the player has decided, for good.
    enum class Decision { None = -1, Accepted = 1, Refused = 2 };
    static constexpr const char* decisionKey = "DrugsDecicion";

    // The player has said yes, or no, and the doctor has been surprised by that answer already.
    bool saidYes = false;
    bool realizeNo = false;

    std::string GetCharacterName() override { return "ShadyDoctor"; }
    NextPoint GetNextPoint(const std::string& point) override;
    void FirstFrame() override;

private:
    Decision GetDecision() { return static_cast<Decision>(GetCharacterInt(decisionKey)); }
    NextPoint Decide(Decision decision);
    NextPoint Greet();
};
