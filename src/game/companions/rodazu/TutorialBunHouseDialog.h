#pragma once

#include "game/characters/scenes/NpcScene.h"

class TutorialBunCarryWood;

/// All that Rodazu says at home: the first meeting, each death and what caused it, her sister, and what came of the tapes.
class TutorialBunHouseDialog : public NpcScene {
    COMPONENT(TutorialBunHouseDialog, NpcScene)
public:
    /// So many time periods after the first talk, Rodazu speaks of her sister.
    static constexpr int TIME_BEFORE_SISTER_TALK = 4;

    /// The scene in which her shed stands. A player who wakes there after a death wakes beside it, and she has more to say.
    std::string bunShedSpawnScene = "ForestArea";
    std::string killedByPrefix = "KilledByDialog";
    /// What she calls to the player when she notices him and has something new to say.
    std::string newDialogNoticeGroup = "newDialog";
    /// She has one call left for a player who walks off after the first talk.
    bool canSayWanderOffDialog = false;
    std::string sawSisterDialogKey = "sawSister1";
    std::string firstSisterDialogKey = "sisterTalk";
    bool startedSisterDialog = false;
    bool saidSawPassOutDialog = false;
    /// She has just been asked about her axe. Until that is said she doesn't speak of the hidden clearing.
    bool talkingAboutAxeThisFrame = false;

    bool CanSayWanderOffDialog() const { return canSayWanderOffDialog; }
    void SetCanSayWanderOffDialog(bool enable) { canSayWanderOffDialog = enable; }
    bool IsPlayerInSecretClearing();
    static bool WasKilledByTea();
    /// What she says after she has seen the player collapse of her tea.
    std::string GetSawChamomilePassOutString();
    /// What she says about whatever killed the player last; unset for nothing.
    NextPoint GetDeathSpecificDialogKey();
    bool CanTalkAboutAxe();
    Routine TalkAboutAxe();

    NextPoint GetNextPoint(const std::string& point) override;
    void FirstFrame() override;
    void AuthoringDefaults() override;

private:
    Ref<TutorialBunCarryWood> carryWoodBun;

    void ForgetBrokenOffIntroduction();
    NextPoint ChooseNextPoint(const std::string& point);
    /// What there is to do next, as far as she knows.
    std::string GetGoalPoint();
    NextPoint PostgameTalk();
    NextPoint FirstTalk(bool hasSeenTea);
    NextPoint FirstDeathTalk(bool hasSeenTea);
    NextPoint SisterTalk(const std::string& point);
    NextPoint GoOnIntroduction(const std::string& point);
    NextPoint DeathTalk();
    NextPoint TeaTalk(int run, const std::string& point);
    bool HasSaid(const std::string& point);
    /// The player has died since they last spoke.
    bool HasDied();
    bool WokeInShed() const;
    static int GetDeaths();
};
