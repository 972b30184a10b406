/*
 * Plays the search for the hidden way out of the SecretPath scene with a hero who is moved from
 * place to place, then tests the choice of hint by itself. The first case lets Riviz lead the hero
 * to her question and takes one of three routes into the same hot and cold search. The second
 * enters from the far side and walks the same places back. The third builds a small scene for each
 * row of a table and hands the keys straight to ExploreFriendFindSecretPath. Story flags are set
 * before Scenes::Load, so that the loaded objects start with them.
 */
#include "../../characters/Talk.h"
#include "../../world/Play.h"
#include "game/companions/riviz/ExploreFriendFindSecretPath.h"
#include "game/companions/riviz/ExploreFriendLead.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/Warp.h"

TEST_CASE("On the secret path Riviz says hot and cold, and the way on is the hidden one") {
    Play play("SecretPath");
    Story::rivizBridgeScene = true;
    Scenes::Load("SecretPath");
    play.RunFrames(5);
    const Ref<ExploreFriendLead> riviz = Object::FindAny<ExploreFriendLead>();
    REQUIRE(riviz);
    // She leads from waypoint to waypoint, so the hero is put just below her again after every ten
    // frames. The bound of 60 rounds ends the loop even if she never arrives, and the check on
    // isPlaying then fails.
    for (int i = 0; i < 60 && riviz->IsWaypointing(); ++i) {
        play.PutHero(riviz->Position() - Vector3(0, 1.5f));
        play.RunFrames(10);
    }
    const Ref<ExploreFriendFindSecretPath> scene = Object::FindAny<ExploreFriendFindSecretPath>();
    REQUIRE(play.Comes(3, [&] { return scene->isPlaying; }));
    CHECK(Story::bigSwordTalk == BigSwordTalk::Led);
    CHECK_FALSE(Object::Find("SecretPathSouth")->Get<Warp>()->IsWarpEnabled());
    CHECK(Object::Find("SecretPathNorth")->Get<Warp>()->IsWarpEnabled());

    Read(play);
    // doctest runs the whole case anew for each subcase, so each route starts from a fresh Play.
    // All of them have to end with playingHotCold set, which the shared checks below build on.
    SUBCASE("asked to show it") {
        Answer(0);
        Read(play);
    }
    SUBCASE("left to find it, and asked for a hint") {
        Answer(1);
        Read(play);
        CHECK_FALSE(scene->playingHotCold);
        riviz->OnInteract();
        Read(play);
    }
    SUBCASE("left to find it, for a while") {
        Answer(1);
        Read(play);
        // Nobody speaks to her here: the waiting alone has to start the search.
        play.RunSeconds(16);
    }
    CHECK(scene->playingHotCold);
    const Vector2 spot = scene->hotColdTarget->Position();
    // This is about 10.8 away from the spot, and the first move is enough to clear firstHotCold.
    play.PutHero(spot + Vector2(9, -6));
    play.RunFrames(5);
    CHECK_FALSE(scene->firstHotCold);
    // Each hint has its time, however fast he is.
    play.PutHero(spot + Vector2(8, -2));
    play.RunFrames(5);
    // An index of -1 means that no hint has been given yet. Five frames after the move that still
    // holds, and only the two seconds that follow bring one.
    CHECK(scene->lastHotColdKeyIndex == -1);
    play.RunSeconds(2);
    const int cold = scene->lastHotColdKeyIndex;
    play.PutHero(spot);
    play.RunSeconds(2);
    CHECK(scene->lastHotColdKeyIndex == 0);
    // The index grows with the distance: 0 on the spot itself, and more than 2 from (8, -2), which
    // is about 8.2 away.
    CHECK(cold > 2);

    // Beyond the hedge nothing is cold any more.
    play.PutHero(spot + Vector2(0, 5));
    play.RunFrames(5);
    // He passes the spot in two steps and ends 13 above it. By distance alone that would be cold,
    // so an unchanged index of 0 shows that the search has ended.
    play.PutHero(spot + Vector2(1, 13));
    play.RunFrames(5);
    CHECK_FALSE(scene->playingHotCold);
    CHECK(scene->lastHotColdKeyIndex == 0);
    // Whoever knows it may go home, too.
    CHECK(Object::Find("SecretPathSouth")->Get<Warp>()->IsWarpEnabled());
    CHECK_FALSE(Object::Find("NoWayBack"));
}

TEST_CASE("Whoever comes down from the big sword first meets Riviz before the hedge, and finds the way back alone") {
    Play play("OpeningText");
    Story::rivizBridgeScene = true;
    Scenes::Load("SecretPath");
    play.RunSeconds(0.5f);
    // The same places serve both ways: walk holds the list by reference, so reversing it later
    // turns the walk round.
    std::vector<Vector2> way;
    SUBCASE("through the hedge") { way = {{23.5f, 42}, {23.5f, 40}, {23.5f, 36}, {23.5f, 32}, {31, 24}}; }
    SUBCASE("through the wicket") { way = {{29, 42}, {29, 40}, {30, 38.5f}, {30, 36.8f}, {30, 32}, {31, 24}}; }
    const auto walk = [&] {
        for (const Vector2 place : way) {
            play.PutHero(place);
            play.RunSeconds(0.3f);
        }
    };
    walk();
    REQUIRE(play.Comes(5, [] { return DialogManager::IsDialogRunning(); }));
    // He knows the way already, and may go home.
    CHECK(Object::Find("SecretPathSouth")->Get<Warp>()->IsWarpEnabled());
    CHECK_FALSE(Object::Find("NoWayBack"));
    Read(play);
    Answer(1);
    Read(play);
    std::ranges::reverse(way);
    walk();
    // She has run ahead, and nobody holds him here any more.
    CHECK_FALSE(Object::FindAny<ExploreFriendLead>());
    CHECK(SaveManager::GetInt("FoundSecretPath") == 1);
    CHECK(Object::Find("SecretPathSouth")->Get<Warp>()->IsWarpEnabled());
}

TEST_CASE("Hot and cold divide the way between them, and an empty list says nothing") {
    struct Case {
        std::vector<std::string> keys;
        float coldest, distance;
        int index;
    };
    // The expected indexes fit equal bands, each as wide as the coldest distance divided by the
    // number of keys. With four keys and 10 a band is 2.5 wide: 6.5 and 7.375 lie in the third,
    // index 2, and 8.25 in the fourth, index 3. A distance of 9 with a coldest of 3 stays at the
    // last key, index 1, and no keys at all leave -1.
    for (const Case& each : {Case{{"a", "b", "c", "d"}, 10, 6.5f, 2},
                             {{"a", "b", "c", "d"}, 10, 7.375f, 2},
                             {{"a", "b", "c", "d"}, 10, 8.25f, 3},
                             {{"a", "b"}, 3, 1, 0},
                             {{"a", "b"}, 3, 9, 1},
                             {{}, 10, 5, -1}}) {
        Game game(TalkScene(
            "- {object: Spot, at: [" + std::to_string(each.distance) +
            ", 0]}\n"
            "- {object: Riviz, at: [0, 3], ExploreFriend: {}, ExploreFriendFindSecretPath: {trigger: NoTrigger, hotColdTarget: /Spot, coldestDistance: " +
            std::to_string(each.coldest) + ", hotColdTargetMinThreshold: 99}}"));
        game.RunFrames(1);
        ExploreFriendFindSecretPath& scene = *Object::Find("Riviz")->Get<ExploreFriendFindSecretPath>();
        // The keys and the speaker have to be in place before StartHotCold, which is called
        // directly here instead of through a trigger.
        scene.hotColdDialogKeys = each.keys;
        scene.SetNPC(scene.Get<SceneCapableDialog>());
        scene.StartHotCold();
        game.RunSeconds(2);
        CHECK(scene.lastHotColdKeyIndex == each.index);
    }
}
