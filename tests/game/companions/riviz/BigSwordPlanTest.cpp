/*
 * Plays through Riviz's talks from the big sword to the plan in town. The tests set story values,
 * interact, pick answers and read the talk to its end, then compare her dialogPoint and the saved
 * story. Values that decide who stands in town are set before a load, since the loaded scene holds
 * a different Riviz before and after the plan is told.
 */
#include "../../characters/People.h"
#include "game/companions/party/NpcSceneManager.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/companions/riviz/ExploreFriendBigSwordTalk.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/TextBubble.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"

namespace {

// The dialogPoint string shows where in her dialog she has arrived, so a test needn't compare the
// spoken text.
std::string Point(ExploreFriend& riviz) { return riviz.GetCharacterString("dialogPoint"); }

/// Talks until she has nothing to add.
void Talk(Game& game, ExploreFriend& riviz) {
    riviz.OnInteract();
    Read(game);
}
}

TEST_CASE("At the big sword Riviz asks for the player's name once, and sends him to town") {
    bool knows = false;
    SUBCASE("a stranger") {}
    SUBCASE("a friend") { knows = true; }
    Game game(TalkScene(
        "- {use: people/riviz.template, at: [0, 1], ExploreFriendBigSwordTalk: {endSceneOnDialogEnd: false}}\n- {use: items/RivizGroundSandwich.template}"));
    game.RunFrames(2);
    ExploreFriend& riviz = Find<ExploreFriend>("Riviz");
    Story::rivizKnowsName = knows;
    Story::bigSwordTalk = BigSwordTalk::Led;
    const Ref<Item> sandwich = Object::Find("RivizGroundSandwich")->Get<Item>();
    // While the story stands at Led, the talk at the sword refuses the sandwich. It is accepted
    // further down, once the talk is over.
    CHECK_FALSE(riviz.Get<ExploreFriendBigSwordTalk>()->CanGiveItem(sandwich));
    // She has led him here, and calls him nearer.
    riviz.SetCurrentDialogKey("secretPathHint");
    CHECK(riviz.HasDialog());
    Talk(game, riviz);
    // A stranger is asked a question in the middle of the talk and has to answer before it goes
    // on. A friend isn't asked, and both must end at the same point.
    if (!knows) {
        Answer(0);
        Read(game);
    }
    CHECK(Point(riviz) == "bigSwordCanSeeTown");
    CHECK(Story::rivizKnowsName);
    CHECK(Story::bigSwordTalk == BigSwordTalk::Over);
    CHECK(Story::rivizPostBigSwordTalk);

    // The first sandwich comes back: she wants to see it eaten.
    riviz.OnGiveItem(sandwich);
    CHECK(InventoryManager::HasItem("RivizGroundSandwich"));
    Read(game);
    // One sandwich is waiting to be eaten, so she takes no other until the player has eaten in
    // front of her. After that a second one leads to a line of its own.
    CHECK_FALSE(riviz.CanGiveItem(sandwich));
    CHECK(riviz.EatSandwichInFrontOfScene());
    Read(game);
    riviz.OnGiveItem(sandwich);
    CHECK(Point(riviz) == "genericGiveSandwichImmediateTwo");
}

TEST_CASE("Riviz turns the view to the town, and the player goes on when she is done or interrupted") {
    // The townView path names the Roofs object, which gives the camera something to turn to.
    Game game(TalkScene(
        "- {object: Roofs, at: [0, 9]}\n- {use: people/riviz.template, at: [0, 1], ExploreFriendBigSwordTalk: {endSceneOnDialogEnd: false, townView: /Roofs}}"));
    game.RunFrames(2);
    Story::rivizKnowsName = true;
    Find<ExploreFriend>("Riviz").OnInteract();
    // Read would go on past the moment when the camera has turned, so this steps frame by frame
    // and goes to the next line only when the bubble waits for input. The limit of 2000 frames
    // keeps a failure from hanging the test.
    for (int i = 0; i < 2000 && !SceneCamera::CameraTargetNotPlayer(); ++i) {
        const Ref<TextBubble> line = DialogManager::currentTextBubble.As<TextBubble>();
        if (line && line->state == TextBubble::BubbleState::WaitingForInput) DialogManager::Next();
        game.RunFrames(1);
    }
    REQUIRE(SceneCamera::CameraTargetNotPlayer());
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());

    SUBCASE("done") { Read(game); }
    // Breaking off the dialog skips the rest of her lines, yet camera and control must come back
    // just as after a full talk.
    SUBCASE("interrupted") { DialogManager::CancelAllDialog(); }
    game.RunSeconds(0.5f);
    CHECK_FALSE(SceneCamera::CameraTargetNotPlayer());
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("Riviz tells her plan, can be asked about it at any time, counts what is done and then goes ahead") {
    Game game(TalkScene("- {object: WhoIsWhere, NpcSceneManager: {}}\n- {use: people/riviz-in-town.template, at: [0, 1]}"));
    Story::bigSwordTalk = BigSwordTalk::Over;
    Story::rivizPostBigSwordTalk = true;
    SaveManager::SetInt("npc.ExploreFriend.RivizPostBigSwordTalkOnce", 1);
    // Loads again so that the scene is set up with the story values given above: the Riviz who
    // tells the plan is there, and the one to ask about it isn't.
    Scenes::Load("Test");
    game.RunFrames(5);
    CHECK_FALSE(Object::Find("RivizToAsk"));
    ExploreFriend& teller = Find<ExploreFriend>("RivizWithAPlan");
    Talk(game, teller);
    // The third answer leads to the maps. The dark is left for the next talk, where the first
    // answer, given twice, reaches it.
    Answer(2);
    Read(game);
    CHECK(Story::rivizToldPlan);
    CHECK(Story::rivizTalkedAboutMaps);
    CHECK_FALSE(Story::rivizTalkedAboutDark);
    // Then she is asked about whatever else he wants to know, again and again.
    Talk(game, teller);
    CHECK(teller.HasSaidDialogLine("firstTalkInTown"));
    Answer(0);
    Read(game);
    Answer(0);
    Read(game);
    CHECK(Story::rivizTalkedAboutDark);

    Scenes::Load("Test");
    game.RunFrames(5);
    // With the plan told, a new load has swapped the two: the teller is gone and RivizToAsk stands
    // there.
    CHECK_FALSE(Object::Find("RivizWithAPlan"));
    ExploreFriend& riviz = Find<ExploreFriend>("RivizToAsk");
    const Ref<Item> sandwich = InventoryManager::GetItemFromName("RivizGroundSandwich");
    REQUIRE(riviz.CanGiveItem(sandwich));
    riviz.OnGiveItem(sandwich);
    // Looked at before the talk is read, while the line about the sandwich is still the last one
    // said.
    CHECK(riviz.GetLastSaidDialogKey() == riviz.GetFullCharacterDialogKey("genericGiveSandwich"));
    Read(game);
    // Three tasks are done at once, but she counts them one talk at a time, so the loop expects
    // one, two and then all complete, and the quest flag turns true in the third round.
    Story::defeatedRollerBoss = true;
    Story::flamingo = FlamingoMeal::ArmorGained;
    Story::gotNightmareMap = true;
    const char* counted[] = {"bigSwordPlan_oneComplete", "bigSwordPlan_twoComplete", "bigSwordPlan_allComplete"};
    for (int i = 0; i < 3; ++i) {
        Talk(game, riviz);
        // The first of those that are new.
        const std::vector<int> answers = Answers();
        REQUIRE(answers.size() > 2);
        // Answers gives the numbers of the answers on offer, so the second entry is passed by its
        // value and not as 1.
        Answer(answers[1]);
        Read(game);
        CHECK(Point(riviz) == counted[i]);
        CHECK(Story::completedRivizQuests == (i == 2));
    }
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::AllRivizQuests));
    CHECK_FALSE(riviz.canInteract);
    // After the last talk she can't be spoken to, and within 14 seconds she has left the scene.
    game.RunSeconds(14);
    CHECK_FALSE(Object::Find("RivizToAsk"));
}
