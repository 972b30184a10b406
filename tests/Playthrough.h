#pragma once

#include "Journey.h"

/// The whole story, with as many hearts as it takes.
class Playthrough : public Journey {
public:
    void BeginAtPortal();
    /// By one of the place's ways.
    void Leave(const char* way, const std::string& scene);
    /// Quits, and goes on another day.
    void SleepOnIt();
    /// In every new place.
    bool sleepsOnIt = false;
    void FollowRivizOverTheRiver();
    void FindTheSecretPath();
    void SeeTheSwordWithRiviz();
    void MeetRivizInTheWoods();
    /// Until he wakes. Nothing happens to who is awake.
    void Dream();
    void BeatTheMachine();
    using Ways = std::vector<std::pair<const char*, const char*>>;
    /// Each by its name, and where it leads.
    void Wander(const Ways& ways);
    /// Not before he has spent three minutes where he is.
    void LookRound(const Ways& ways);
    void MeetRodazu();
    void HearHerSisterOnTape();
    void TellRodazuHisName();
    void FindRodazuInTheCave();

    /// All eight endings can still be reached from there.
    void BeginAtBreaking(bool remembersAlice);
    void SpendADayWithAlice();
    void SeeTheWorldBreak();

    /// Bosses are fought with a gamepad, which is then laid aside.
    static void LetGo();
    void Eat();
    void Reach(Vector2 place, float near = 0.6f);
    template <class Test>
    bool ReadUntil(float seconds, Test&& test) {
        for (int i = 0; i < static_cast<int>(seconds * 50) && !test(); ++i) {
            if (DialogManager::IsDialogQueued()) Listen();
            else RunFrames(1);
            if (IsAsked() && !test()) Answer(0);
        }
        return test();
    }

    void FightRodazu();
    void ShowJoxxiTheNote();
    void GoToTheParty();
    void MeetTheBlob(bool takesRivizAlong);
    /// Whatever has become of the blob.
    void OpenTheGate(bool takesRivizAlong);
    void GoToTheDoor();
    /// Against somebody whom another has worn down already, or not: that fight has a test of its own.
    void WinTheLastFight(bool isWornDown);
    void EndWith(const std::string& friends);
    /// After the credits.
    void SayGoodbyeToTheCrow();
    void BeginAnewWithTheCrow();
    void GoOnWithRiviz();
};
