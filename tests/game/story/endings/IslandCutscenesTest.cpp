/*
 * Runs the later cutscenes in a whole game: the island breaking, the island mended, a scene of
 * words and the meeting with the crow. Story and SaveManager values set the stage, a scene load
 * starts the cutscene, and the tests watch what it leaves behind. The active scene and the saved
 * one are checked apart, since the saved one is where a player goes on. LastCrow reads through the
 * crow's scene up to the question that a test wants to answer.
 */
#include "engine/audio/Mixer.h"
#include "engine/core/Engine.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/endings/CrowEndScene.h"
#include "game/world/Play.h"

TEST_CASE("The island breaks, and who has earned it gets to know Alice") {
    // A row is a save and the scene it leads to. Tape and crushed together open AliceFlashback
    // even at nightmare 1, and nightmare 4 does so without them. Tape alone with nightmare 3, or
    // crushed alone with 1, leads to ShatteredArea.
    struct Life {
        int tape, crushed, nightmare;
        const char* next;
    };
    for (const Life& life :
         {Life{1, 1, 1, "AliceFlashback"}, Life{0, 0, 4, "AliceFlashback"}, Life{1, 0, 3, "ShatteredArea"}, Life{0, 1, 1, "ShatteredArea"}}) {
        CAPTURE(life.tape);
        CAPTURE(life.nightmare);
        Play game("TitleScreen");
        SaveManager::SetInt("DialogDeckPlayed.3", life.tape);
        Story::bunCrushed = life.crushed == 1;
        Story::playerNightmare = life.nightmare;
        // Has to start as false, or the check after the load would prove nothing.
        Story::worldShattered = false;
        Scenes::Load("WorldBreak");
        game.RunSeconds(1);
        CHECK(SaveManager::GetCurrentSceneName() == "WorldBreak");
        CHECK(Story::worldShattered);
        CHECK_FALSE(Story::bunHealingActive);
        CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
        // Space must not shorten the scene: it is still running at least 14.5 seconds after the
        // load.
        game.Tap("space");
        game.RunSeconds(13.5f);
        CHECK(Scenes::ActiveName() == "WorldBreak");
        REQUIRE(game.Arrives(life.next));
        CHECK(SaveManager::GetCurrentSceneName() == life.next);
        CHECK(AchievementController::IsAchievementUnlocked(AchievementController::BreakTheIsland));
    }
}

TEST_CASE("The mended island is the beginning of another game") {
    Play game("TitleScreen");
    Story::worldShattered = true;
    Story::trollCage = TrollCage::Open;
    Story::joxxiMachine = JoxxiMachine::JoxxiJoined;
    // Starting from 1 lets the comparison with the maximum show that health was refilled.
    SaveManager::SetCurrentHealth(1);
    // Two visits, because the second could hand out the SadMachine again, and the inventory may
    // list it once.
    for (int visit = 0; visit < 2; ++visit) {
        Scenes::Load("PostgameScene");
        game.RunSeconds(1);
    }
    CHECK(std::ranges::count(SaveManager::GetInventoryKeys(), "item.SadMachine") == 1);
    CHECK(Story::postGame);
    CHECK_FALSE(Story::worldShattered);
    CHECK(Story::trollCage == TrollCage::Past);
    CHECK(Story::joxxiMachine == JoxxiMachine::JoxxiIsMayor);
    CHECK(SaveManager::GetCurrentHealth() == SaveManager::GetMaxHealth());
    CHECK(Object::Find("Black"));
    game.RunSeconds(2);
    CHECK_FALSE(Object::Find("Black"));
    REQUIRE(game.Comes(8, [] { return Scenes::ActiveName() == "ForestArea"; }));
    CHECK(SaveManager::GetCurrentSceneName() == "ForestArea");
    CHECK(Object::FindAny<IntroPortal>());
}

TEST_CASE("After a few words the game goes on where it was left") {
    Play game("TitleScreen");
    SaveManager::SetCurrentScene("ForestArea");
    // A scene made for this test from two stage templates and one object with the words.
    // ForestArea, saved just before, is where it has to lead.
    game.Write("scenes/Words.scene",
               "objects: [{use: stage/application.template}, {use: stage/play.template}, {object: Words, PreGameSecretText: {mixer: main}}]");
    Scenes::Load("Words");
    game.RunSeconds(3);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    // GetParameter fills this in and tells whether it found the name, so the check needs both
    // halves.
    float volume = 0;
    CHECK((Mixer::Load("main")->GetParameter("internalSfxVolume", volume) && volume == -20));
    // Twenty rounds bound the reading, and it stops once the scene has changed, so that space
    // isn't tapped on in ForestArea.
    for (int i = 0; i < 20 && Scenes::ActiveName() == "Words"; ++i) {
        game.Tap("space");
        game.RunSeconds(0.5f);
    }
    CHECK(game.Arrives("ForestArea"));
}

TEST_CASE("Who leaves while the island breaks sees all of it again, and doesn't wait longer for it") {
    Play game("TitleScreen");
    // Two visits are broken off after 3 seconds. The third has run for 3 + 11.5 = 14.5 seconds
    // when it is checked, as long as the first test asks for, so time from the earlier visits must
    // not count.
    for (int visit = 0; visit < 3; ++visit) {
        Scenes::Load("WorldBreak");
        game.RunSeconds(3);
    }
    game.RunSeconds(11.5f);
    CHECK(Scenes::ActiveName() == "WorldBreak");
    CHECK(game.Arrives("ShatteredArea"));
}

namespace {

class LastCrow : public Play {
public:
    LastCrow() : Play("TitleScreen") {
        SaveManager::InitializeGamePrefs();
        // A mark on the save: being let go has to keep the 77, going back has to bring it to 0.
        SaveManager::SetMoney(77);
        Scenes::Load("EndCrowCutscene");
        RunSeconds(0.5f);
    }
    void Answer(int answer) {
        // The question has to be there first, as a choice made earlier would have nothing to
        // answer.
        REQUIRE(ReadsUntil(30, [] { return IsAsked(); }));
        hands->Choose(answer);
        RunSeconds(0.3f);
    }
    /// Reads on until it is so.
    template <class Test>
    bool ReadsUntil(float seconds, Test&& test) {
        // Five rounds to a second, so 30 seconds are 150 rounds. Space is tapped only at a line
        // that waits for input; at other times it could pick one of the choices.
        for (int i = 0; i < static_cast<int>(seconds * 5) && !test(); ++i) {
            const Ref<TextBubble> line = DialogManager::currentTextBubble.As<TextBubble>();
            if (line && line->state == TextBubble::BubbleState::WaitingForInput) Tap("space");
            RunSeconds(0.2f);
        }
        return test();
    }
    bool Quits(float seconds) {
        return ReadsUntil(seconds, [] { return Engine::IsQuitting(); });
    }
    Ref<CrowEndScene> Scene() { return Object::FindAny<CrowEndScene>(); }
    // Gives the answers that lead on, 1 and then 0, and stops at the crow's choices. Answering 0
    // at once, or 1 twice, is how he is let go.
    void MeetCrow() {
        Answer(1);
        Answer(0);
        // The hero stands far away, and the words are where the view is.
        REQUIRE(ReadsUntil(30, [] { return DialogManager::currentTextBubble && Object::Find("Crow")->Child("Sprite")->IsActiveInScene(); }));
        RunSeconds(0.5f);
        CHECK(SceneCamera::IsPointInCamera(DialogManager::currentTextBubble->Position()));
        REQUIRE(ReadsUntil(30, [] { return static_cast<bool>(Object::Find("Choices")); }));
    }
};
}

TEST_CASE("Who has had enough is let go, and comes back to the crow") {
    LastCrow end;
    SUBCASE("at the first question") { end.Answer(0); }
    SUBCASE("at the second") {
        end.Answer(1);
        end.Answer(1);
    }
    SUBCASE("before the crow") {
        end.MeetCrow();
        // The first choice holds: GoBack after Stay has to do nothing, or the 77 would be lost.
        end.Scene()->Stay();
        end.Scene()->GoBack();
    }
    CHECK(end.Quits(40));
    CHECK(SaveManager::GetMoney() == 77);
    CHECK(SaveManager::GetCurrentSceneName() == "EndCrowCutscene");
}

TEST_CASE("Who goes back has never been here") {
    LastCrow end;
    // Unlocked beforehand, to show that going back wipes the money but leaves the achievement.
    AchievementController::UnlockAchievement(AchievementController::AnyEnding);
    end.MeetCrow();
    // He may think about it first.
    end.Tap("escape");
    CHECK(PauseController::IsPaused());
    // Closes the menu again, so that the keys after it reach the choices.
    end.Tap("escape");
    end.Tap("right");
    end.Tap("right");
    end.Tap("space");
    CHECK_FALSE(end.Scene()->chooseOnce);
    CHECK(end.Quits(60));
    CHECK(SaveManager::IsNewInstall());
    CHECK(SaveManager::GetMoney() == 0);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::AnyEnding));
}
