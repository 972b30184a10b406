#pragma once

#include "Journey.h"

/// The whole story, in steps that follow each other as the story does. He has more hearts than he can lose.
class Playthrough : public Journey {
public:
    void BeginAtPortal();
    /// Finds the named way out and takes it, into that scene.
    void Leave(const char* way, const std::string& scene);
    /// Quits the game, starts it anew and goes on where he was.
    void SleepOnIt();
    /// He does so in every new place.
    bool sleepsOnIt = false;
    void FollowRivizOverTheRiver();
    void FindTheSecretPath();
    void SeeTheSwordWithRiviz();
    void MeetRivizInTheWoods();
    /// If he is in a nightmare, walks through it until he wakes.
    void Dream();
    void BeatTheMachine();
    using Ways = std::vector<std::pair<const char*, const char*>>;
    /// Leaves by one way after another: its name, and the scene it leads to.
    void Wander(const Ways& ways);
    /// The same, but he first spends three minutes in each place.
    void LookRound(const Ways& ways);
    void MeetRodazu();
    void HearHerSisterOnTape();
    void TellRodazuHisName();
    void FindRodazuInTheCave();

    /// Begins shortly before the world breaks, with a save from which all eight endings can be reached.
    void BeginAtBreaking(bool remembersAlice);
    void SpendADayWithAlice();
    void SeeTheWorldBreak();

    /// Lets go of the gamepad with which he fights bosses.
    static void LetGo();
    static void FillHearts();
    /// As FindTo, but with full hearts, and the test fails if he can't get there.
    void Reach(Vector2 place, float near = 0.6f);
    /// Reads what is said, with the first answer to each question, until `test` is true or the time is over.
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
    /// With the key that the blob guards. If it has been beaten already, he only fetches the key.
    void OpenTheGate(bool takesRivizAlong);
    void GoToTheDoor();
    /// A boss that is worn down has few hit points left; the whole fight takes long and has a test of its own.
    void WinTheLastFight(bool isWornDown);
    void EndWith(const std::string& friends);
    /// After the credits.
    void SayGoodbyeToTheCrow();
    void BeginAnewWithTheCrow();
    void GoOnWithRiviz();
};
