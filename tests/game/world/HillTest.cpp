/*
 * Sends the hero through the outdoor scenes and checks what he meets there and what has changed
 * when he comes back. A case starts its own Play in a scene, moves him with PutHero, which sets
 * him down directly, or with Travel and WalkTo, which make him walk, and then looks at objects,
 * saved values and positions. Travel's result is compared with the number of points given, so one
 * point that can't be reached fails the check. Loading a scene again shows whether a change
 * outlasts the visit.
 */
#include "Play.h"
#include "game/characters/Talk.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/country/BigSwordCrow.h"
#include "game/story/country/WheatFieldSignManager.h"
#include "game/world/scenery/SlashableWheat.h"

TEST_CASE("From the river, the keys lead through a hedge and over a hill to the town, and on to the wheat") {
    Play play("River");
    play.Leave("RiverNorth");
    // Nothing after this makes sense in the wrong scene, so a missed arrival ends the case here
    // instead of failing at each later point.
    REQUIRE(play.Arrives("SecretPath"));
    play.RemoveEnemies();
    play.RunSeconds(1);
    CHECK(play.Travel({{31.5f, 26}, {26, 29.4f}, {23, 29.4f}, {23, 43.5f}, {28, 44}, {34.5f, 47}, {34.5f, 49.5f}}) == 7);
    play.Leave("SecretPathNorth");
    REQUIRE(play.Arrives("BigSword"));
    play.RemoveEnemies();
    play.RunSeconds(1);
    CHECK(play.Travel({{31.5f, 25}, {44, 25}, {57, 25}, {58.5f, 30}, {58.5f, 47}}) == 5);
    play.Leave("BigSwordNorth");
    REQUIRE(play.Arrives("Town"));
    play.RunSeconds(1);
    play.Leave("TownWest");
    REQUIRE(play.Arrives("WheatField"));
    play.RunSeconds(1);
    CHECK(play.Travel({{48, 26}, {33, 26}}) == 2);
}

TEST_CASE("Who cuts the wheat is answered by a sign when he comes again") {
    Play play("WheatField");
    CHECK_FALSE(Object::Find("WheatSign1"));
    // A stalk counts as standing while its reference still holds and once is still true, so one
    // cut in an earlier round is passed over.
    const auto isStanding = [](const Ref<SlashableWheat>& stalk) { return stalk && stalk->once; };
    for (int cuts = 0; cuts < 12; ++cuts) {
        // Fetched anew for each cut, since the cut before may have changed what is there.
        const std::vector<Ref<SlashableWheat>> stalks = Object::FindAll<SlashableWheat>();
        const auto next = std::ranges::find_if(stalks, isStanding);
        REQUIRE(next != stalks.end());
        // He stands 0.8 below the stalk and is turned towards it before the stroke: for a stalk at
        // y 26 he is put at 25.2.
        play.PutHero(Vector2((*next)->Position()) + Vector2(0, -0.8f));
        ScenePlayer::playerControl->FacePosition((*next)->Position());
        play.Tap("space");
        play.RunSeconds(0.6f);
    }
    // Twelve cuts in one visit raise the count to 1, not to 12. The sign itself is looked for
    // after he has gone to the town and back.
    CHECK(SaveManager::GetInt("WheatSignCount", 0) == 1);
    play.Leave("WheatFieldEast");
    REQUIRE(play.Arrives("Town"));
    play.RunSeconds(1);
    play.Leave("TownWest");
    REQUIRE(play.Arrives("WheatField"));
    CHECK(Object::Find("WheatSign1"));
    CHECK_FALSE(Object::Find("WheatSign2"));
}

TEST_CASE("The crows in the field meet from the third visit on, until somebody walks into it") {
    Play play("WheatField");
    // Makes one more visit and tells whether the meeting is there. The places are taken in this
    // order to lead him round the field without ending the meeting.
    const auto comeAgain = [&play] {
        Scenes::Load("WheatField");
        play.RunSeconds(0.5f);
        // Along the field's edge, out of their sight.
        for (const Vector2 place : {Vector2(46, 27), Vector2(43, 27), Vector2(46, 18), Vector2(24, 15), Vector2(24, 17.5f)}) play.PutHero(place);
        return Object::Find("Minutes") != nullptr;
    };
    // Starting the Play was the first visit, so this is the second and still too early. The next
    // call makes the third.
    CHECK_FALSE(comeAgain());
    CHECK(comeAgain());
    CHECK(comeAgain());
    play.PutHero({31, 26});
    // Walking in doesn't remove them on the spot. It shows on the next visit, which finds nobody.
    CHECK(Object::Find("Minutes"));
    CHECK_FALSE(comeAgain());
}

TEST_CASE("By the big sword a lift takes the hero and his friend up a tower and down again") {
    Play play("BigSword");
    // Nobody else wants to ride.
    SaveManager::SetInt("HasSeenElevatorId", 1);
    // The scene is loaded a second time so that it starts with the value set above.
    Scenes::Load("BigSword");
    play.RunSeconds(0.5f);
    const Ref<Object> lift = Object::Find("Lift");
    const float ground = lift->Position().y;
    // Right before it he would hang in the air.
    play.PutHero({7.5f, 30});
    play.Tap("space");
    play.RunSeconds(1);
    // Compared exactly, without a tolerance, because a lift that hasn't been started keeps the
    // very same height.
    CHECK(lift->Position().y == ground);
    // On its first plank he is on board.
    play.PutHero({7.5f, 30.25f});
    PartnerManager::AddPartner("ExploreFriend");
    PartnerManager::SpawnCurrentPartners();
    const Ref<Object> riviz = PartnerManager::GetPartnerObject("ExploreFriend");
    // One ride takes seven seconds in all, with a look after three, while the lift is moving. The
    // distance of 1 may be to either side, and the tolerance of 0.02 lets it differ by about 0.04.
    // The same steps serve for both directions.
    const auto ride = [&] {
        play.Tap("space");
        play.RunSeconds(3);
        // On the way she stands beside him, and doesn't walk off through the air.
        CHECK(std::abs(riviz->Position().x - lift->Position().x) == doctest::Approx(1).epsilon(0.02));
        play.RunSeconds(4);
    };
    ride();
    CHECK(play.Hero().y > 41);
    CHECK(riviz->Position().y > 41);
    CHECK(play.Travel({{4, 42.8f}, {3.6f, 44.8f}}) == 2);
    // The walk at the top took him off the lift, so he is put back on board before it goes down.
    play.PutHero({7.5f, 42.4f});
    ride();
    CHECK(play.Hero().y < 32);
    CHECK(play.Travel({{9.8f, 30.5f}, {20, 31}}) == 2);
}

TEST_CASE("Whoever is chased to the big sword is left alone there, until he goes") {
    Play play("BigSword");
    Scenes::Load("BigSword");
    play.RunSeconds(0.5f);
    play.PutHero({57, 31});
    play.RunSeconds(1);
    // Counts the enemies that are after the hero at this moment, and is asked again after each
    // change of place.
    const auto hunters = [] { return std::ranges::count_if(Object::FindAll<Enemy>(), [](const Ref<Enemy>& each) { return each->aggro; }); };
    CHECK(hunters() > 0);
    play.PutHero({44, 25.5f});
    // Taken after he has left the hunters, so that a blow from the second spent near them doesn't
    // count.
    const int health = ScenePlayer::player->health;
    CHECK(hunters() == 0);
    play.RunSeconds(4);
    CHECK(ScenePlayer::player->health == health);
    // Eight units further east the hunt is on again, so they were held off by the place and not
    // for good.
    play.PutHero({52, 25.5f});
    CHECK(hunters() > 0);
}

TEST_CASE("The crow on the hill leaves the talking to Riviz when she is there") {
    Play play("BigSword");
    CHECK(Object::FindAny<BigSwordCrow>());
    CHECK_FALSE(Object::FindAny<ExploreFriend>());
    // Who stands on the hill is settled when the scene loads, hence the new load after this
    // change.
    Story::bigSwordTalk = BigSwordTalk::Led;
    Scenes::Load("BigSword");
    play.RunSeconds(0.5f);
    CHECK_FALSE(Object::FindAny<BigSwordCrow>());
    CHECK(Object::FindAny<ExploreFriend>());
}

TEST_CASE("Joxxi sees the wheat being cut: she speaks up once, then in passing, and at last there is a fence") {
    Play play("WheatField");
    PartnerManager::AddPartner("StudentFox");
    PartnerManager::SpawnCurrentPartners();
    const Ref<NPC> joxxi = PartnerManager::GetCurrentPartnerNPC("StudentFox");
    const Ref<WheatFieldSignManager> signs = Object::FindAny<WheatFieldSignManager>();
    // Called directly in place of a stroke, so the number of cuts is exact: one here and five in
    // the loop.
    signs->IncrementWheatSlashCount();
    Read(play);
    CHECK(joxxi->HasSaidDialogLine("wheatFirst"));
    for (int i = 0; i < 5; ++i) {
        // Still below 99 before the sixth call, and 99 right after it. Reaching it too early would
        // fail here.
        CHECK(SaveManager::GetInt("WheatSignCount", 0) < 99);
        play.RunSeconds(2.1f);
        signs->IncrementWheatSlashCount();
        CHECK(joxxi->currentAsynchBubble);
    }
    CHECK(SaveManager::GetInt("WheatSignCount", 0) == 99);

    // It has a gap, for whoever wants to be inside.
    Scenes::Load("WheatField");
    play.RunSeconds(1);
    REQUIRE(Object::Find("WheatFence"));
    // Seeing the fence isn't enough. The achievement comes from the walk inside that follows.
    CHECK_FALSE(AchievementController::IsAchievementUnlocked(AchievementController::WheatFieldCaged));
    CHECK(play.Travel({{48, 26}, {33, 26}}) == 2);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::WheatFieldCaged));
}

TEST_CASE("The wicket below the glen opens from above, and stays open") {
    Play play("SecretPath");
    // Tries the way up from below, starting from the same place each time. Past y 35.5 he is
    // through.
    const auto goesUp = [&play] {
        play.PutHero({30, 31.8f});
        play.WalkTo({30.2f, 36}, 250);
        return play.Hero().y > 35.5f;
    };
    CHECK_FALSE(goesUp());
    // Now he comes from above, walking down from y 40 to the wicket, which opens it for the tries
    // that follow.
    play.PutHero({31, 40});
    play.WalkTo({31, 37.6f});
    CHECK(goesUp());
    Scenes::Load("SecretPath");
    play.RunSeconds(0.5f);
    CHECK(goesUp());
}

TEST_CASE("A ring of mushrooms takes away whoever stands in it, and gives back who has looked round") {
    Play play("BlueWoods");
    // The hollow lies in the same scene, far to the east, so his x alone tells where he is.
    const auto isInHollow = [&play] { return play.Hero().x > 490; };
    play.PutHero(Object::Find("MushroomRing")->Position());
    REQUIRE(play.Comes(6, isInHollow));
    // He stays where he was set down for five seconds and must not be taken straight back.
    play.RunSeconds(5);
    CHECK(isInHollow());
    // He has to step away first. Seven units up count as having looked round, and then the other
    // ring takes him.
    play.PutHero(play.Hero() + Vector3(0, 7));
    play.PutHero(Object::Find("OtherRing")->Position());
    CHECK(play.Comes(2, [&] { return !isInHollow(); }));
}
