/*
 * Tests scenes that take over what a character says: how they begin, are broken off, lead to
 * another scene and leave their marks in the save. The cases build a scene from text, write the
 * dialog lines under keys made of character, point and line number, and then talk to the
 * character. Reading the dialog to its end drives a scene forward, so what was heard is collected
 * first and the saved values are checked after it. Other cases cover walking during a dialog,
 * remarks called out beside it, given items, small talk and pools of answers.
 */
#include "game/characters/scenes/NpcScene.h"

#include "../People.h"
#include "game/characters/paths/WaypointNode.h"
#include "game/characters/scenes/NpcIdleChatScene.h"
#include "game/characters/scenes/NpcOptionPool.h"
#include "game/core/scene/Surroundings.h"
#include "game/interface/items/Item.h"

namespace {

void Talk(Game& game, NPC& character) {
    // Ends the pause between talks first, so that a case can talk to the same character twice in a
    // row.
    character.cooling.End();
    character.OnInteract();
    game.RunFrames(1);
}

// The scene flood belongs to the miller himself, and After hangs below him without a trigger, so
// it plays only as the next scene. The area Mill is 6 units wide around the origin and bounds the
// scene. Wren is there to be removed at its end.
const std::string Mill = TalkScene(R"(
- {object: Wren, at: [3, 2]}
- object: Miller
  at: [0, 2]
  NPC: {useNoticeEffect: false}
  NpcScene:
    sceneKey: flood
    startingDialogKey: flood1
    sequentialSceneDialogKeys: true
    setOnSceneStart: [{key: Begun, value: 1}]
    setOnSceneEnd: [{key: Ended, value: 1}]
    destroyOnEnd: [/Wren]
    sceneBounds: /Mill
    nextScene: After
  children:
  - {object: After, NpcScene: {startingDialogKey: after, trigger: NoTrigger}}
- {object: Mill, layer: Area, BoxCollider: {isTrigger: true, size: [6, 6]}, PlayerAreaCheck: {}}
)");

// Point 1 is the miller's own talk. It must not be heard while a scene has taken him over.
const char* const Texts = R"(
npc.Miller.dialogPoint.1.1 = Hm.
npc.Miller.dialogPoint.1.2 = Hm!
npc.Miller.dialogPoint.flood1.1 = Water!
npc.Miller.dialogPoint.flood1.2 = Everywhere!
npc.Miller.dialogPoint.after.1 = Gone.
)";
}

TEST_CASE("A scene takes a character over, ends with what he says, and leads to the next one") {
    Game game(Mill);
    Write(Texts);
    game.RunFrames(3);
    NPC& miller = Find("Miller");
    NpcScene& scene = *miller.Get<NpcScene>();

    // The empty subcase runs the plain case. The other one first starts and cancels his own talk,
    // and everything after it must come out the same.
    SUBCASE("") {}
    SUBCASE("also after a talk that was broken off") {
        miller.StartDialog();
        game.RunFrames(2);
        miller.CancelMyDialogs();
    }
    Talk(game, miller);
    CHECK(scene.IsPlaying());
    CHECK(SaveManager::GetInt("Begun") == 1);
    // One reading goes through both scenes, since After begins when flood ends, without another
    // talk.
    CHECK(Heard(game) == "Miller: Water!/Miller: Everywhere!/Miller: Gone.");
    CHECK_FALSE(scene.IsPlaying());
    // The mark uses the sceneKey where there is one. After has none, so the name of its object is
    // used.
    CHECK(SaveManager::GetInt("npc.Miller.said.scene.flood") == 1);
    CHECK(SaveManager::GetInt("npc.Miller.said.scene.After") == 1);
    CHECK(SaveManager::GetInt("Ended") == 1);
    game.RunFrames(2);
    CHECK_FALSE(Object::Find("Wren"));
}

TEST_CASE("Who is left in the middle of a scene says it again, and can be left with his whole room") {
    Game game(Mill);
    Write(Texts);
    game.RunFrames(3);
    NPC& miller = Find("Miller");
    NpcScene& scene = *miller.Get<NpcScene>();
    Talk(game, miller);
    REQUIRE(scene.IsPlaying());

    SUBCASE("the player walks away and comes back") {
        miller.PlayerLeftInteraction();
        miller.CancelMyDialogs();
        game.RunFrames(2);
        // Breaking off must not count as an end, or the values set on the scene's end would be
        // written too early.
        CHECK(SaveManager::GetInt("Ended") == 0);
    }
    SUBCASE("the room falls asleep and wakes") {
        miller.object->SetActive(false);
        game.RunFrames(2);
        // Switching the object off also stops the scene. Otherwise it would still count as playing
        // on waking and could not begin anew.
        CHECK_FALSE(scene.IsPlaying());
        miller.object->SetActive(true);
        game.RunFrames(2);
    }
    Talk(game, miller);
    // It starts again from the first line, not from where it was left.
    CHECK(Heard(game) == "Miller: Water!/Miller: Everywhere!/Miller: Gone.");
    CHECK(SaveManager::GetInt("Ended") == 1);
}

TEST_CASE("Who speaks in one scene after the other is there until the last has ended") {
    Game game(TalkScene(R"(
- {object: Goat, at: [3, 2], NPC: {useNoticeEffect: false}}
- object: Miller
  at: [0, 2]
  NPC: {useNoticeEffect: false}
  NpcScene: {startingDialogKey: flood, otherSubjects: [/Goat], nextScene: After}
  children:
  - {object: After, NpcScene: {startingDialogKey: after, otherSubjects: [/Goat], trigger: NoTrigger}}
)"));
    Write("npc.Miller.dialogPoint.flood.1 = Water!\nnpc.Miller.dialogPoint.after.1 = Gone.");
    game.RunFrames(3);
    NPC& miller = Find("Miller");
    Talk(game, miller);
    // Presses on frame by frame until the second scene has begun. The limit of 200 keeps a scene
    // that never comes from hanging the test.
    for (int i = 0; i < 200 && !Find<NpcScene>("After").IsPlaying(); ++i) {
        DialogManager::Next();
        game.RunFrames(1);
    }
    REQUIRE(Find<NpcScene>("After").IsPlaying());
    // The goat belongs to both scenes, so the end of the first must not take it out while the
    // second still needs it.
    CHECK(miller.GetOtherSubjectMap().contains("Goat"));
    Read(game);
    CHECK_FALSE(miller.GetOtherSubjectMap().contains("Goat"));
}

TEST_CASE("After a scene that plays only once, its character talks on by himself") {
    Game game(TalkScene("- {object: Miller, at: [0, 2], NPC: {}, NpcScene: {startingDialogKey: flood}}"));
    Write("npc.Miller.dialogPoint.flood.1 = Water!\nnpc.Miller.dialogPoint.1.1 = Dry again.");
    game.RunFrames(3);
    Talk(game, Find("Miller"));
    CHECK(Heard(game) == "Miller: Water!");
    Talk(game, Find("Miller"));
    // The scene has played, so the same talk now reaches the character's own point 1.
    CHECK(Heard(game) == "Miller: Dry again.");
}

TEST_CASE("A dialog waits for one who walks, but not for one who has come or gone") {
    Game game(TalkScene(R"(
- object: Road
  WaypointNodeSet: {}
  children:
  - {object: A, at: [0, 2], WaypointNode: {linkedNodes: [/Road/B]}}
  - {object: B, at: [8, 2], WaypointNode: {}}
- {object: Path, WaypointNodePath: {nodeSet: /Road, startNode: /Road/A, destination: /Road/B}}
- {object: Miller, at: [0, 2], NPC: {movementType: TransformBased, moveSpeed: 4, noticeRange: 0}}
- {object: Walk, NpcScene: {startingDialogKey: walk, paths: [/Path]}}
)"));
    // The path value 0 is the index in the scene's list of paths, so the first line sends him
    // along the road while it is shown.
    Write("npc.Miller.dialogPoint.walk.1 = Come.\nnpc.Miller.dialogPoint.walk.1.path = 0\nnpc.Miller.dialogPoint.walk.2 = Here.");
    game.RunFrames(3);
    NPC& miller = Find("Miller");
    const auto begin = [&] {
        miller.PlayScene(Object::Find("Walk")->Get<NpcScene>());
        game.RunSeconds(1);
        CHECK(miller.IsWaypointing());
    };
    const auto isHere = [] {
        // There may be no bubble, or one of another kind, so the Ref is tested before its text is
        // read.
        const Ref<TextBubble> bubble = DialogManager::currentTextBubble.As<TextBubble>();
        return bubble && bubble->GetText() == "Here.";
    };
    SUBCASE("he walks") {
        Write("npc.Miller.dialogPoint.walk.2.waitForPath = yes");
        begin();
        DialogManager::Next();
        game.RunSeconds(1);
        // Two seconds after he set out he is still short of the 8 units at speed 4, because a path
        // starts slowly. The second line must wait, although the first was already dismissed.
        CHECK_FALSE(isHere());
        SUBCASE("and comes") { game.RunSeconds(5); }
        SUBCASE("and goes") {
            // Somebody who is switched off will not arrive any more. The wait has to end here too,
            // or the dialog would stay stuck.
            miller.object->SetActive(false);
            game.RunSeconds(0.5f);
        }
        CHECK(isHere());
    }
    SUBCASE("he has come before the player had read it all") {
        // Reaching B turns to the next line by itself, so Next is not called in this subcase.
        Object::Find("B")->Get<WaypointNode>()->sayNextDialog = true;
        begin();
        game.RunSeconds(6);
        CHECK(isHere());
    }
    Read(game);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    // Whichever way the walk ended, the miller must be free for another dialog.
    CHECK_FALSE(miller.isMyDialogRunning);
}

TEST_CASE("Who walks out of a scene breaks it off") {
    Game game(Mill);
    Write(Texts);
    game.RunFrames(3);
    NPC& miller = Find("Miller");
    Talk(game, miller);
    // The area reaches from -3 to 3, so x 9 is well outside it.
    MovePlayer({9, 0});
    game.RunFrames(5);
    CHECK_FALSE(miller.Get<NpcScene>()->IsPlaying());
    CHECK_FALSE(DialogManager::IsDialogQueued());
    // A scene that was broken off doesn't count as played, so it can be begun again.
    CHECK_FALSE(miller.Get<NpcScene>()->HasScenePlayed());
    CHECK(SaveManager::GetInt("Ended") == 0);
}

TEST_CASE("What somebody wants to call out comes neither among the words of others nor into his own talk") {
    Game game(TalkScene(R"(
- {object: Baker, at: [1, 0], NPC: {useNoticeEffect: false}}
- object: Miller
  at: [-1, 0]
  NPC: {useNoticeEffect: false}
  children:
  - {object: Remark, NpcScene: {npc: .., trigger: NoTrigger, startingDialogKey: remark, startDialogAsynch: true}}
)"));
    Write("npc.Baker.dialogPoint.call = Bread!\nnpc.Miller.dialogPoint.remark.1 = Smells good.\nnpc.Miller.dialogPoint.talk.1 = Good day.");
    game.RunSeconds(1);
    NPC& miller = Find("Miller");
    Find("Baker").PerformAsynchDialog("call", 2);
    NpcScene& remark = *Object::Find("Remark")->Get<NpcScene>();
    remark.StartScene();
    // The scene ends right after it has begun, while the baker is still calling. Its remark is
    // kept for later all the same.
    remark.EndScene();
    game.RunFrames(2);
    CHECK_FALSE(miller.currentAsynchBubble);

    miller.SayDialog("talk");
    game.RunSeconds(4);
    CHECK(miller.IsMyDialogRunning());
    // The remark has waited through the talk and is not among its lines. It comes in the half
    // second after the talk is over.
    CHECK(Read(game) == std::vector<std::string>{"Miller: Good day."});
    game.RunSeconds(0.5f);
    CHECK(miller.currentAsynchBubble);
}

TEST_CASE("After one point of a scene comes that of the next number") {
    Game game(Mill);
    Write("npc.Miller.dialogPoint.talk9.1 = a\nnpc.Miller.dialogPoint.talk10.1 = b");
    game.RunFrames(2);
    NPC& miller = Find("Miller");
    NpcScene& scene = *miller.Get<NpcScene>();
    // While the starting point has not been said, it comes first, whatever point is asked about.
    CHECK(scene.GetNextDialogKey("talk9", false) == "flood1");
    miller.SetSaidDialogLine("flood1");
    // The ending is counted as a number, so 9 is followed by 10. After 10 there is no further
    // point, and talk has no number to count from, so both give an empty key.
    CHECK(scene.GetNextDialogKey("talk9", false) == "talk10");
    CHECK(scene.GetNextDialogKey("talk10", false) == "");
    CHECK(scene.GetNextDialogKey("talk", false) == "");
}

TEST_CASE("An item given in a scene begins another") {
    Game game(TalkScene(R"(
- {object: Jam, GivableItem: {itemNameKey: Jam}}
- {object: Thanks, NpcScene: {startingDialogKey: thanks, trigger: NoTrigger}}
- {object: Miller, at: [0, 2], NPC: {}, NpcScene: {startingDialogKey: hungry, givableItems: [{itemKey: Jam, aScene: /Thanks}]}}
)"));
    Write("npc.Miller.dialogPoint.hungry.1 = Jam?\nnpc.Miller.dialogPoint.thanks.1 = Jam!");
    game.RunFrames(2);
    NPC& miller = Find("Miller");
    const Ref<Item> jam = Object::Find("Jam")->Get<Item>();
    // The jam can't be given yet, because the scene that wants it has not begun. Once it plays,
    // the miller is the one found for the item.
    CHECK_FALSE(miller.CanGiveItem(jam));
    Talk(game, miller);
    CHECK(Surroundings::GetGiveItemInteractive(jam) == Ref<Interactive>(&miller));
    miller.OnGiveItem(jam);
    // Reads what is left, so that the scene begun by the gift can run to its end and be marked as
    // played.
    Read(game);
    CHECK(Object::Find("Thanks")->Get<NpcScene>()->HasScenePlayed());
}

TEST_CASE("Small talk comes in its order, and the last one again where that is wanted") {
    Game game(TalkScene("- {object: Miller, at: [0, 2], NPC: {}, NpcIdleChatScene: {startingDialogKey: chat1, considerFinishedAfterDialog: 1}}"));
    Write("npc.Miller.dialogPoint.chat1.1 = One\nnpc.Miller.dialogPoint.chat2.1 = Two\nnpc.Miller.dialogPoint.1.1 = Own");
    game.RunFrames(2);
    NPC& miller = Find("Miller");
    NpcIdleChatScene& chat = *miller.Get<NpcIdleChatScene>();
    const auto say = [&] {
        Talk(game, miller);
        return Heard(game);
    };
    CHECK_FALSE(chat.HasScenePlayed());
    CHECK(say() == "Miller: One");
    // One talk is enough for it to count as played, as considerFinishedAfterDialog is 1, but the
    // second point is still to come.
    CHECK(chat.HasScenePlayed());
    CHECK(say() == "Miller: Two");
    SUBCASE("again") {
        chat.repeatLastDialog = true;
        CHECK(say() == "Miller: Two");
    }
    SUBCASE("his own") { CHECK(say() == "Miller: Own"); }
}

TEST_CASE("A pool offers what fits the story, each answer with its own number") {
    Game game(TalkScene(R"(
- {object: Miller, at: [0, 2], NPC: {}}
- object: Pool
  NpcOptionPoolStatic:
    dialogText: ask
    options:
    - {optionText: toRain, resultKey: rain, enableIfTrue: [{key: Raining, value: 1}]}
    - {optionText: toMill, resultKey: mill, onlySayOnce: true}
    - {optionText: toSon, resultKey: son, enableIfSaid: [mill], disableIfSaid: [son]}
)"));
    Write("npc.Miller.dialogPoint.ask = Yes?\nnpc.Miller.dialogPoint.mill.1 = It turns.\nnpc.Miller.dialogPoint.son.1 = He doesn't.");
    game.RunFrames(2);
    NPC& miller = Find("Miller");
    const Ref<NpcOptionPool> pool = Object::FindAny<NpcOptionPool>();
    // Asking gives back the dialog without queueing it. Only SayOptionPool puts it on the screen.
    CHECK(miller.AskOptions(pool).point == OptionPoolDialog::OPTION_POOL_KEY);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    miller.SayOptionPool(pool);
    CHECK(Heard(game) == "Miller: Yes?");
    // Answers keep their index in the pool, counted from 0. The first is shut off because Raining
    // is not set, and the third needs mill to have been said, so 1 stands alone.
    CHECK(Answers() == std::vector{1});
    Answer(1);
    CHECK(Heard(game) == "Miller: It turns.");
    miller.SayOptionPool(pool);
    Read(game);
    // The second may be said only once and is gone, while having said it has opened the third.
    CHECK(Answers() == std::vector{2});
    Answer(2);
    Read(game);

    // With nothing left to answer, the question is a line like any other.
    miller.SayOptionPool(pool);
    CHECK(Heard(game) == "Miller: Yes?");
    CHECK_FALSE(DialogManager::IsDialogQueued());
}
