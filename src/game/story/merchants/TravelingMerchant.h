#pragma once

#include "game/characters/npc/NPC.h"

/// Always just leaving, and never without a word. Sells from his pack wherever he is met.
class TravelingMerchant : public NPC {
    COMPONENT(TravelingMerchant, NPC)
public:
    /// When he walks on although the place he belongs to is switched off.
    enum class PathfindRegardlessEnum { Always, AfterNotice, AfterSeenBefore, Never };

    /// What he says here about being here.
    std::string whyOutHereKey;
    bool initialized = false;
    /// The next talk begins with a greeting.
    bool resetConversation = true;
    Ref<WaypointNodePath> path;
    PathfindRegardlessEnum pathfindRegardless = PathfindRegardlessEnum::Always;
    std::string postCubicGardenKey = "postGardenScene";

    std::string GetCharacterName() override { return "TravelingMerchant"; }
    void InitializeVariables() override;
    bool ShouldShowOption(const std::string& key, int option) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void OnNoticePlayer() override;
    void OnLoosePlayer() override;
    void OnPathComplete(Ref<WaypointNodePath> aPath) override;
    void AuthoringDefaults() override;
    void FirstFrame() override;

private:
    Routine turnRoutine;
    Routine TurnToPlayer();
    /// He belongs to no place any more.
    void LeaveHome();
    std::string AskedWhyKey() const { return "AskedWhyOutHere-" + whyOutHereKey; }
    std::string WhyOutHere() const { return "whyOutHere-" + whyOutHereKey; }
    NextPoint Greet();
    NextPoint TakeAnswer(int answer);
    NextPoint TalkAboutPurchase();
};
