#pragma once

#include "game/characters/npc/NPC.h"

class PlayerAreaCheck;
class PlayerSlash;

/// Sits on a rail and insults whoever comes past: first what he has prepared, then what he sees. He can't be talked to.
class InsultKid1_Rail : public NPC {
    COMPONENT(InsultKid1_Rail, NPC)
public:
    /// Has the last word.
    Ref<NPC> insultFriend;
    std::string insultKey = "insult";
    /// Of the next one he has prepared.
    int insultIndex = 1;
    float defaultInsultDuration = 3.5f;
    bool insulting = false;
    float noticeDelay = 0.5f;
    /// Seconds after the first ones.
    std::vector<float> insultDelays{4, 6};
    float defaultInsultDelay = 6;
    std::string friendFollowupKey = "friendFollowup";
    float followupDelay = 1;
    /// He has warmed up, and says what he sees.
    bool canOverrideInsult = false;
    std::string overrideInsult;
    Ref<PlayerAreaCheck> nearDoorArea;
    // How long the player has been at it.
    float playerRunTime = 0;
    float playerWalkTime = 0;
    float playerStandTime = 0;
    float playerRunInsultThreshold = 1.5f;
    float playerWalkInsultThreshold = 2;
    float playerStandInsultThreshold = 7;
    /// Something has happened in town: "postGame" or "tinyGolems".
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
    void FollowUp(const std::string& insult);
    /// Both children call across the square, whatever else is being said.
    void Call(NPC& who, const std::string& key);
    void WatchPlayer();
    void SeePlayerSlash(Ref<PlayerSlash>) { SetOverrideInsult("swingSword"); }
    void SeePlayerRoll() { SetOverrideInsult("playerRoll"); }
    void SeePlayerAtDoor();
};
