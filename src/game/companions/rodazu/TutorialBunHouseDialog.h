#pragma once

#include "game/characters/scenes/NpcScene.h"

class TutorialBunCarryWood;

/// All that Rodazu says at home: the first meeting, each death and what caused it, her sister, and what came of the tapes.
class TutorialBunHouseDialog : public NpcScene {
    COMPONENT(TutorialBunHouseDialog, NpcScene)
public:
    /// In time periods, from the first talk on.
    static constexpr int TIME_BEFORE_SISTER_TALK = 4;

    /// Who wakes in this scene wakes by her shed.
    std::string bunShedSpawnScene = "ForestArea";
    std::string killedByPrefix = "KilledByDialog";
    std::string newDialogNoticeGroup = "newDialog";
    /// She has one call left for whoever walks off after the first talk.
    bool canSayWanderOffDialog = false;
    std::string sawSisterDialogKey = "sawSister1";
    std::string firstSisterDialogKey = "sisterTalk";
    bool startedSisterDialog = false;
    bool saidSawPassOutDialog = false;
    /// Nothing may come between her and her axe.
    bool talkingAboutAxeThisFrame = false;

    bool CanSayWanderOffDialog() const { return canSayWanderOffDialog; }
    void SetCanSayWanderOffDialog(bool enable) { canSayWanderOffDialog = enable; }
    bool IsPlayerInSecretClearing();
    static bool WasKilledByTea();
    std::string GetSawChamomilePassOutString();
    /// One for each death.
    NextPoint GetDeathSpecificDialogKey();
    bool CanTalkAboutAxe();
    Routine TalkAboutAxe();

    NextPoint GetNextPoint(const std::string& point) override;
    void FirstFrame() override;
    void AuthoringDefaults() override;

private:
    Ref<TutorialBunCarryWood> carryWoodBun;

    NextPoint ChooseNextPoint(const std::string& point);
    /// What there is to do next, as far as she knows.
    static std::string GetGoalPoint();
    NextPoint PostgameTalk();
    NextPoint FirstTalk(bool hasSeenTea);
    NextPoint FirstDeathTalk(bool hasSeenTea);
    NextPoint SisterTalk(const std::string& point);
    NextPoint GoOnIntroduction(const std::string& point);
    NextPoint DeathTalk();
    NextPoint TeaTalk(int run, const std::string& point);
    bool HasSaid(const std::string& point);
    /// He has died since they last spoke.
    bool HasDied();
    bool WokeInShed() const;
    static int GetDeaths();
};
