#pragma once

#include "game/characters/npc/NPC.h"

/// Gramps. He has much to tell, answers what is asked after that, and makes things better.
class LighthouseKeeper : public NPC {
    COMPONENT(LighthouseKeeper, NPC)
public:
    static constexpr int SKIPS_UNTIL_OFFENDED = 9;

    /// On this visit.
    bool askedToSeeMachine = false;
    /// He minds whether the player listens.
    bool checkingForSkips = false;
    int numberofSkips = 0;

    void SetSpinOnNotice(bool spins);
    void OnDialogSkip();

    std::string GetCharacterName() override { return "LighthouseKeeper"; }
    void InitializeVariables() override;
    NextPoint GetNextPoint(const std::string& point) override;
    bool ShouldShowOption(const std::string& aDialogKey, int aOption) override;
    void FirstFrame() override;

private:
    NextPoint ComeToSeeMachine();
    NextPoint AnswerQuestion(int question);
};
