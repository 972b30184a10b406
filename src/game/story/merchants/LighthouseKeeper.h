#pragma once

#include "game/characters/npc/NPC.h"

/// Gramps, the lighthouse keeper: tells a long story, answers questions, sells improvements, and comes to see Joxxi's machine.
class LighthouseKeeper : public NPC {
    COMPONENT(LighthouseKeeper, NPC)
public:
    static constexpr int SKIPS_UNTIL_OFFENDED = 9;

    /// On this visit he has been asked to see Joxxi's machine.
    bool askedToSeeMachine = false;
    /// He tells his long story, and counts the lines that the player skips.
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
