#pragma once

#include "game/characters/npc/NPC.h"

class PlayerAreaCheck;
class PlayerSlash;

/// A child on a rail in town who insults the player as he passes, later also for what he is doing. Nobody can talk to the child.
class InsultKid1_Rail : public NPC {
    COMPONENT(InsultKid1_Rail, NPC)
public:
    /// The child beside him, who adds something to each insult.
    Ref<NPC> insultFriend;
    std::string insultKey = "insult";
    /// The number of his next prepared insult.
    int insultIndex = 1;
    float defaultInsultDuration = 3.5f;
    bool insulting = false;
    float noticeDelay = 0.5f;
    /// Seconds that he waits after each of his first insults; after all others it's `defaultInsultDelay`.
    std::vector<float> insultDelays{4, 6};
    float defaultInsultDelay = 6;
    std::string friendFollowupKey = "friendFollowup";
    float followupDelay = 1;
    /// He has said his first two prepared insults, and from now on also remarks on what the player does.
    bool canOverrideInsult = false;
    /// Such a remark, which comes next in place of a prepared insult. Empty: none.
    std::string overrideInsult;
    Ref<PlayerAreaCheck> nearDoorArea;
    // Seconds for which the player has been running, walking or standing.
    float playerRunTime = 0;
    float playerWalkTime = 0;
    float playerStandTime = 0;
    float playerRunInsultThreshold = 1.5f;
    float playerWalkInsultThreshold = 2;
    float playerStandInsultThreshold = 7;
    /// What has happened in town, if he has an insult for it: "postGame" or "tinyGolems".
    std::string customInsult;

    void SayNextInsult(float delay);
    /// Says this one next, unless he has said it before.
    void SetOverrideInsult(const std::string& key);
    void StopInsulting();

    std::string GetCharacterName() override { return "InsultKid1"; }
    NextPoint GetNextPoint(const std::string&) override { return {}; }
    void OnNoticePlayer() override;
    void OnLoosePlayer() override;
    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;

private:
    Routine insultRoutine;
    Routine followupRoutine;
    bool HasSaidInsult(const std::string& key) { return HasSaidDialogLine(insultKey + "." + key); }
    std::string TakeNextInsult();
    void Insult();
    /// Both children call across the square, whatever else is being said.
    void Call(NPC& who, const std::string& key);
    void WatchPlayer();
    void SeePlayerSlash(Ref<PlayerSlash>) { SetOverrideInsult("swingSword"); }
    void SeePlayerRoll() { SetOverrideInsult("playerRoll"); }
    void SeePlayerAtDoor();
};
