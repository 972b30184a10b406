/*
 * Plays through the troll's talks at the bridge, without his bridge and in the cage, and compares
 * the dialogPoint that each answer leads to. Visit opens a conversation and Guess goes on with it,
 * so Guess needs a riddle that waits for an answer. What he remembers from one visit to the next
 * shows in the point where the next one ends. The later cases load the scene again to see who is
 * still there.
 */
#include "game/story/country/BridgeTroll.h"

#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"
#include "game/story/Visit.h"
#include "game/story/country/BridgeTrollCageScene.h"
#include "game/story/country/BridgelessTroll.h"

namespace {
// The second troll starts inactive, and the first one finds him by a relative path, so the two
// must stay side by side in the scene.
const std::string BRIDGE =
    "- {use: people/bridge-troll.template, at: [2, 2], BridgeTroll: {bridgelessTroll: ../BridgelessTroll}}\n"
    "- {use: people/bridgeless-troll.template, active: false, at: [2, 6]}";

/// Answers, and waits for the thumb and what he says to it.
std::string Guess(Game& game, int answer) {
    Answer(answer);
    game.RunSeconds(2);
    Read(game);
    return Find<BridgeTroll>("BridgeTroll").GetCharacterString("dialogPoint");
}
}

TEST_CASE("The troll's first two riddles can be solved, and the third one can't") {
    Game game(TalkScene(BRIDGE));
    BridgeTroll& troll = Find<BridgeTroll>("BridgeTroll");
    CHECK(Visit(game, troll) == "halt");
    // doctest runs the whole case anew for each SUBCASE, so each starts at "halt" with the first
    // riddle open.
    SUBCASE("both right") {
        CHECK(Guess(game, 0) == "correctAnswer1");
        CHECK(Guess(game, 2) == "correctAnswer2");
        // After the third riddle he laughs, and as long as he does there is no dialog to start.
        CHECK(Guess(game, 1) == "incorrectAnswer3");
        CHECK(troll.currentlyLaughing);
        CHECK_FALSE(troll.HasDialog());
        // Another visit finds him still amused.
        troll.object->SetActive(false);
        troll.object->SetActive(true);
        CHECK(Visit(game, troll) == "impossibleRiddle");
    }
    SUBCASE("a wrong one") {
        CHECK(Guess(game, 1) == "incorrectAnswer1");
        game.RunSeconds(0.5f);
        CHECK(Visit(game, troll) == "begone");
        // Going away ends the visit, so the next one gets "begoneAgain". Visit starts the dialog
        // by itself, so the player needn't walk back.
        MovePlayer({0, -20});
        game.RunSeconds(0.5f);
        CHECK(Visit(game, troll) == "begoneAgain");
    }
    SUBCASE("a flattering one") {
        Guess(game, 0);
        CHECK(Guess(game, 1) == "incorrectBAnswer2");
        game.RunSeconds(0.5f);
        CHECK(Visit(game, troll) == "begone");
    }
    SUBCASE("none") {
        // The riddle is broken off unanswered, which must not count as a wrong answer: he says
        // "haltAgain" and not "begone".
        DialogManager::CancelAllDialog();
        MovePlayer({0, -20});
        game.RunSeconds(0.5f);
        CHECK(Visit(game, troll) == "haltAgain");
    }
}

TEST_CASE("Whoever walks past the troll finds him without a bridge another day, and decides what becomes of him") {
    Game game(TalkScene(BRIDGE));
    game.RunSeconds(0.5f);
    // The troll stands at y 2, so y 5 is past him without a word.
    MovePlayer({0, 5});
    game.RunSeconds(0.5f);
    CHECK(Visit(game, Find("BridgeTroll")) == "shock");
    Scenes::Load("Test");
    game.RunSeconds(0.5f);
    // The same day he is still there.
    CHECK(Object::Find("BridgeTroll"));
    CHECK_FALSE(Object::Find("BridgelessTroll"));

    // It takes both a new time period and a new load to swap the trolls; the load alone left him
    // in place above.
    SaveManager::IncrementTimePeriod();
    Scenes::Load("Test");
    game.RunSeconds(0.5f);
    CHECK_FALSE(Object::Find("BridgeTroll"));
    BridgelessTroll& troll = Find<BridgelessTroll>("BridgelessTroll");
    // Answer 1 sends him after his riddles. That is stored as PursueRiddles, and he is gone at the
    // next load.
    CHECK(Visit(game, troll, {1}) == "pursueRiddles");
    CHECK(troll.GetCharacterInt("PursueRiddles") == 1);
    Scenes::Load("Test");
    game.RunSeconds(0.5f);
    CHECK_FALSE(Object::Find("BridgelessTroll"));
}

TEST_CASE("In the cage six riddles lead out, whatever one answers") {
    Game game(TalkScene("- {use: people/caged-troll.template}"));
    struct Case {
        std::vector<int> answers;
        const char* point;
        bool hasThree;
    };
    // Each number answers one question, and the three ways through have 6, 7 and 5 of them.
    const std::vector<Case> cases{
        {{0, 1, 2, 1, 0, 0}, "cageSceneOutOfRiddles", true},
        {{1, 1, 0, 0, 3, 0, 2}, "cageSceneOutOfRiddles", false},
        {{2, 4, 1, 3, 1}, "cageSceneTimeAnswers", true},
    };
    for (const Case& each : cases) {
        Scenes::Load("Test");
        SaveManager::ClearSaveData();
        // Set after ClearSaveData, so that clearing can't take it back. Comparing addresses picks
        // out the last case, which works because each is a reference into the vector.
        Story::trollClerkPlayed = &each == &cases.back();
        game.RunSeconds(0.5f);
        BridgeTrollCageScene& scene = *Object::FindAny<BridgeTrollCageScene>();
        // A Ref turns false once its object is gone, which the check after the wait relies on.
        const Ref<Object> troll = scene.object;
        scene.StartScene();
        Read(game);
        for (const int answer : each.answers) {
            Answer(answer);
            Read(game);
        }
        CHECK(scene.GetNPC()->GetCharacterString("dialogPoint") == each.point);
        CHECK(scene.saidThreeCorrect == each.hasThree);
        // Whoever quits before it is open has earned it all the same.
        CHECK(Story::trollCage == TrollCage::Open);
        // The cage alone isn't enough for this achievement: it unlocks only in the round where
        // trollClerkPlayed is set.
        CHECK(AchievementController::IsAchievementUnlocked(AchievementController::AllTrollScenes) == (&each == &cases.back()));
        // He takes his time, and nobody has to help him.
        game.RunSeconds(11.5f);
        CHECK_FALSE(troll);
        MovePlayer({0, 0});
    }
}
