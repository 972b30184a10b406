#pragma once

#include "game/characters/npc/NPC.h"

/// The travelling merchant, who walks along his path and sells from his pack wherever the player meets him.
class TravelingMerchant : public NPC {
    COMPONENT(TravelingMerchant, NPC)
public:
    /// When he walks on although the place he belongs to is switched off.
    enum class PathfindRegardlessEnum { Always, AfterNotice, AfterSeenBefore, Never };

    /// Names what he answers when he is asked why he is out here: the point "whyOutHere-" with this at its end.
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
    /// Takes him out of the place he belongs to, so that he isn't switched off with it.
    void LeaveHome();
    std::string AskedWhyKey() const { return "AskedWhyOutHere-" + whyOutHereKey; }
    std::string WhyOutHere() const { return "whyOutHere-" + whyOutHereKey; }
    NextPoint Greet();
    NextPoint TakeAnswer(int answer);
    NextPoint TalkAboutPurchase();
};
